using TekaFirebaseApi;

namespace Outgame.UI.Screens;

sealed class PScreenGachaMain : DialogProperties
{
    public GachaLottery.States? States;

    /// <summary>The draw's music is still playing, and the backstage is to leave it on, once.</summary>
    public bool IsFromGachaPerformance;
}
