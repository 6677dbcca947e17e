namespace Outgame.UI.Screens;

sealed class PScreenPresentBox : PanelProperties
{
    public Storage Storage = null!;
    public Mission Mission = null!;
    public Character Character = null!;

    /// <summary>Receives all that the open tab has to give.</summary>
    public Action? AllReceiveCallback;
}
