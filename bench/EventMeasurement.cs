/*
 * Times raising one event to many listeners and holds the raising to no allocation at all. The
 * event object is made once beforehand, so its own cost stays out of both figures.
 */
using Teka.EventSystem;

namespace Bench;

/// <summary>What it costs to tell a hundred listeners of an event.</summary>
sealed class EventMeasurement : Measurement
{
    const int Listeners = 100, Raises = 1000;

    public override string Name => "events";

    public override void Run()
    {
        HeadlessDriver.Start();
        var told = new ShowLootEvent();
        for (int i = 0; i < Listeners; i++)
            GameEvents.AddEventListener<ShowLootEvent>(new Ear().Hear);
        // A raise counts once, however many hear it: 1000 raises in 2 ms make 500,000 events/s.
        Print($"events.raised-to-{Listeners}", Raises / Milliseconds(RaiseMany) * 1000, "events/s");
        Print("events.raising-allocates", Allocated(() => GameEvents.RaiseEvent(told)), "bytes/event", atMost: 0);
        HeadlessDriver.Start();

        void RaiseMany()
        {
            for (int i = 0; i < Raises; i++)
                GameEvents.RaiseEvent(told);
        }
    }

    sealed class Ear
    {
        int count;

        public void Hear(ShowLootEvent loot) => count++;
    }
}
