/*
 * Lays out the days of a login bonus as cells, and plays the stamping of today's. The owner calls
 * Lay first, then SetReceived for the days gone by, then runs Sequence for today; the last two
 * find their cell by its prize's date, so they do nothing before Lay. Each cell draws its own
 * prize, pipes, seal and motion, and passes presses on to the login screen, which decides whether
 * they count.
 */
using Outgame.UI.Screens;

namespace Outgame.UI.Widget;

/// <summary>A board of days on a thread: a month in rows of eight, or a week in the places that its template gives.</summary>
sealed class WidgetItemBoxLoginPrize : WidgetItemBoxReusable<LoginBonusPrize.Item>
{
    const int Month = 31, MonthRow = 8, WeekRow = 4;
    /// <summary>
    /// The second is counted from the sound, not from the start: the sparks fly about 0.57 seconds
    /// after the stamp begins.
    /// </summary>
    const float UntilSound = 0.2f, UntilSparks = 11 / 30f;

    /// <summary>None on the month's board.</summary>
    [Authored] List<SceneObject> sampleSpecialItems = [];

    [Authored(Required = true)] Sound hankoSound = null!;

    PoolableParticle? ParticleRef;

    /// <summary>Days without a prize are empty cells. A prize that no table knows gets none.</summary>
    public void Lay(IReadOnlyList<LoginBonusPrize.Item> prizes)
    {
        // The template decides: with sample places it is a week, with as many days as places;
        // without them a month of 31.
        bool isWeek = sampleSpecialItems.Count > 0;
        (int days, int across) = isWeek ? (sampleSpecialItems.Count, WeekRow) : (Month, MonthRow);
        for (int index = 0; index < days; index++)
        {
            LoginBonusPrize.Item? prize = prizes.ElementAtOrDefault(index);
            if (prize != null && NetworkDataStorage.Instance.GetByID(prize.ItemID) == null)
                continue;
            var cell = (PWidgetItemBoxLoginPrize)Add(prize);
            bool endsRow = index % across == across - 1;
            // A pipe leads on to the next day except at the end of a row and on the last day. On
            // the month's board index 7 ends a row and gets the right pipe, index 8 gets the left
            // one, and index 30 gets none.
            cell.ShowPipes(toNext: !endsRow && index < days - 1, left: !isWeek && index % across == 0, right: !isWeek && endsRow);
            if (isWeek)
                (cell.Object.Position, cell.Object.Scale) = (sampleSpecialItems[index].Position, sampleSpecialItems[index].Scale);
        }
    }

    public void SetReceived(int day, bool isReceived) => CellOf(day)?.ShowPast(isReceived);

    /// <summary>Stamps this day, and points at the next.</summary>
    public IEnumerator<Wait> Sequence(int day)
    {
        if (CellOf(day) is not { } today)
            yield break;
        // Started on the cell and not waited for, so that sound and sparks can be timed while the
        // stamp moves.
        today.StartRoutine(today.Stamp());
        yield return UntilSound;
        AudioManager.Instance.PlaySE(hankoSound);
        yield return UntilSparks;
        ParticleRef = ParticleManager.Instance.Play(PoolableParticle.ParticleType.LoginBonusGet, today.Object);
        if (CellOf(day + 1) is { } tomorrow)
            yield return Wait.For(tomorrow.Highlight());
    }

    public override void RemoveAll()
    {
        // The sparks were played on a cell's object, so they go before the cells do.
        ParticleManager.Instance.Remove(ParticleRef);
        ParticleRef = null;
        base.RemoveAll();
    }

    /// <summary>
    /// Empty cells have no item and so match no day. The day after the last prize gives null, and
    /// then nothing is highlighted.
    /// </summary>
    PWidgetItemBoxLoginPrize? CellOf(int day) => (PWidgetItemBoxLoginPrize?)box.Find(cell => cell.Item?.Date == day);
}

sealed class PWidgetItemBoxLoginPrize : PWidgetItemBoxItem<LoginBonusPrize.Item>
{
    [Authored(Required = true)] ItemFace itemFace = null!;
    [Authored(Required = true)] Label Day = null!;
    [Authored(Required = true)] SceneObject Pipe = null!, LeftPipe = null!, RightPipe = null!, Next = null!, seal = null!;
    [Authored(Required = true)] Colour dayColour, DisableColorDay;
    [Authored(Required = true), States("Blank", "In", "InLoop", "Next", "NextLoop", "Anim_LoginLoop")] Animator motion = null!;

    public bool IsStamped => seal.IsOn;

    IInventoryStorable? Prize => Item == null ? null : NetworkDataStorage.Instance.GetByID(Item.ItemID);

    /// <summary>
    /// Takes back the colour, seal, marker and motion that ShowPast, Stamp and Highlight set.
    /// </summary>
    public override void Reset(LoginBonusPrize.Item? record)
    {
        base.Reset(record);
        itemFace.Show(Prize);
        itemFace.Count = record == null ? "" : $"×{record.Num}";
        (Day.Text, Day.Colour) = (record == null ? "" : $"DAY{record.Date}", dayColour);
        Next.Switch(false);
        seal.Switch(false);
        motion.Play("Blank");
    }

    public void ShowPipes(bool toNext, bool left, bool right)
    {
        Pipe.Switch(toNext);
        LeftPipe.Switch(left);
        RightPipe.Switch(right);
    }

    public void ShowPast(bool isReceived)
    {
        (Day.Colour, itemFace.IsGrey) = (DisableColorDay, true);
        seal.Switch(isReceived);
        if (isReceived)
            motion.Play("Anim_LoginLoop");
    }

    /// <summary>
    /// Seal and choice show as soon as this is called; only the motion waits for the routine to
    /// run. Highlight works alike.
    /// </summary>
    public IEnumerator<Wait> Stamp()
    {
        itemFace.IsChosen = true;
        seal.Switch(true);
        return PlayThrough("In", "InLoop");
    }

    public IEnumerator<Wait> Highlight()
    {
        Next.Switch(true);
        return PlayThrough("Next", "NextLoop");
    }

    public override void ShortPress() => ScreenLoginBonus.LeavePage();

    public override void TimedPress()
    {
        if (ScreenLoginBonus.TakesPresses)
            ItemDetails.Open(Prize, Item!.Num);
    }

    /// <summary>
    /// Goes on once a state has reached its end or another has taken over. This holds for the
    /// closing loop state too, so a caller waits for one pass of it, and the loop is left playing.
    /// </summary>
    IEnumerator<Wait> PlayThrough(params string[] states)
    {
        foreach (string state in states)
        {
            motion.Play(state);
            // At least one frame passes before the state is read, so that Play has had time to
            // take effect.
            do
                yield return default;
            while (motion.State == state && motion.StateProgress < 1);
        }
    }
}
