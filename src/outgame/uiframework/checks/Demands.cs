namespace Outgame.UI.Core;

// What code demands of its template beyond its parts. The content builder holds every template to it.

/// <summary>The label's text is a format that uses exactly so many values. See <see cref="WrittenText.Fill"/>.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
sealed class FormatAttribute(int values) : Attribute
{
    public int Values => values;
}

/// <summary>The animator has states, triggers or flags of these names.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
sealed class StatesAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names => names;
}

/// <summary>A clip of the animator calls each of these methods.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
sealed class CallsAttribute(params string[] methods) : Attribute
{
    public IReadOnlyList<string> Methods => methods;
}

/// <summary>The screen change opens this screen. If that is the loading screen it opens no page with it, which would end the loading at once.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
sealed class OpensAttribute(ScreenEnumerations screen) : Attribute
{
    public ScreenEnumerations Screen => screen;
}

/// <summary>The panel lies on this page, and the page lists the other panels before it.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
sealed class InLayoutAttribute(LayoutEnumerations layout, params ScreenEnumerations[] after) : Attribute
{
    public LayoutEnumerations Layout => layout;

    public IReadOnlyList<ScreenEnumerations> After => after;
}
