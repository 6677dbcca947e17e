namespace Outgame.UI.Core;

/// <summary>A widget that holds one value.</summary>
interface IWidget<T>
{
    T Get();

    void Set(T value);
}

/// <summary>What a widget's parts may ask of it, whatever it holds.</summary>
interface IWidgetCommon
{
    void Override(int id);

    /// <summary>Tells all parts what it holds.</summary>
    void SetForOthers();

    void UnsetForOthers();
}

/// <summary>A list that keeps cells for later.</summary>
interface IItemPool
{
    /// <summary>Makes cells ahead.</summary>
    void Expand();

    /// <summary>Gives up the cells that are not in use.</summary>
    void Clean();
}
