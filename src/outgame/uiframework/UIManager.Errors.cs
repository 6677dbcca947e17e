namespace Outgame.UI.Core;

sealed partial class UIManager
{
    bool needErrorCheck => false;
}
