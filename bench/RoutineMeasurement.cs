/*
 * Measures Frame.Step under two loads: 100,000 routines that all wait, then 1000 that go on in
 * every frame. Only the waiting ones have bounds, 1 ms and no allocated byte a frame.
 */
namespace Bench;

/// <summary>What many waiting routines cost a frame.</summary>
sealed class RoutineMeasurement : Measurement
{
    public override string Name => "routines";

    public override void Run()
    {
        HeadlessDriver.Start();
        // The waits differ, from 10,000 to 109,999, and the shortest lasts 600,000 steps of 1/60,
        // so that none should come due while the frames are measured.
        for (int i = 0; i < 100_000; i++)
            Routines.Start(WaitLong(i));
        Print("routines.waiting-100000", Milliseconds(() => Frame.Step(1 / 60.0)), "ms/frame", atMost: 1);
        Print("routines.waiting-allocates", Allocated(() => Frame.Step(1 / 60.0)), "bytes/frame", atMost: 0);
        HeadlessDriver.Start();
        for (int i = 0; i < 1000; i++)
            Routines.Start(EveryFrame());
        Print("routines.stepping-1000", Milliseconds(() => Frame.Step(1 / 60.0)), "ms/frame");
        HeadlessDriver.Start();

        static IEnumerator<Wait> WaitLong(int i)
        {
            yield return 10_000f + i;
        }

        static IEnumerator<Wait> EveryFrame()
        {
            while (true)
                yield return default;
        }
    }
}
