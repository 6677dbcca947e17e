/*
 * Checks that a signal keeps one entry per `Add`, and that `Remove` takes back one at a time.
 */
namespace Host.Tests.Core;

public class SignalTests
{
    [Fact]
    public void Whoever_listens_twice_hears_twice_until_both_are_taken_back()
    {
        var signal = new Signal();
        int heard = 0;
        void Hear() => heard++;
        signal.Add(Hear);
        signal.Add(Hear);
        signal.Raise();
        signal.Remove(Hear);
        signal.Raise();
        signal.Remove(Hear);
        signal.Raise();
        // Two calls, then one, then none make 3.
        Assert.Equal((3, 0), (heard, signal.Count));
    }
}
