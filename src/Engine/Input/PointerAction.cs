namespace Korvalo.Engine.Input;

public enum PointerAction
{
    Moved,
    Pressed,
    Released,
    Scrolled,

    /// <summary>The press ends without meaning anything.</summary>
    Cancelled,
}
