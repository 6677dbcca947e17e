namespace Outgame.UI.Screens;

sealed class PScreenEventDungeon : PanelProperties
{
    /// <summary>The event that the player has chosen.</summary>
    public Event.Item? EventData;
}
