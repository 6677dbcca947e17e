/*
 * Shows the popups of one anchor in the order they came. Enqueue starts the coroutine DisplayAll
 * unless it is already running; it waits, shows one popup and repeats until the queue is empty.
 */
namespace Teka.Popups;

partial class Popup
{
    /// <summary>What is still to be shown at one anchor. The more has piled up at once, the faster it goes from then on.</summary>
    sealed class PopupQueue(SceneObject root)
    {
        const float MinFrequency = 2, DesiredDuration = 0.15f;

        readonly Queue<Popup> queue = [];
        float frequency;
        bool isDisplaying;

        float Cooldown
        {
            get
            {
                // Only ever rises: one waiting popup lifts 0 to 2, a wait of 0.075 seconds; five
                // make it 0.03.
                if (frequency < queue.Count)
                    frequency = Math.Max(queue.Count, MinFrequency);
                return DesiredDuration / Math.Max(1, frequency);
            }
        }

        public bool Contains(Popup popup) => queue.Contains(popup);

        public void Clear() => queue.Clear();

        public void Enqueue(Popup popup)
        {
            queue.Enqueue(popup);
            if (!isDisplaying)
                GameTick.RunCoroutine(DisplayAll());
        }

        IEnumerator<Wait> DisplayAll()
        {
            isDisplaying = true;
            BattleTempo tempo = Battle.Tempo;
            while (queue.Count > 0)
            {
                // A tempo above zero overrides the cooldown, and even the first popup waits.
                yield return tempo.PopupsTempo > 0 ? BattleTempo.TempoToSeconds(tempo.PopupsTempo) : Cooldown;
                if (!root.Exists())
                {
                    // Nobody is left over whom to show them.
                    Clear();
                    // After ClearQueue another queue may stand under this anchor, and that one
                    // must stay.
                    if (popupQueue.GetValueOrDefault(root) == this)
                        popupQueue.Remove(root);
                }
                // The queue may have been emptied during the wait.
                if (queue.TryDequeue(out Popup? next))
                    Display(next, root);
            }
            frequency = Math.Max(frequency, 1);
            isDisplaying = false;
        }
    }
}
