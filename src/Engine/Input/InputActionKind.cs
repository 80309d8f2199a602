namespace Korvalo.Engine.Input;

public enum InputActionKind
{
    /// <summary>Follows the binding that is pushed the most; never a sum of several.</summary>
    Value,

    /// <summary>Performed once when pressed and cancelled when released. A press that began before it was enabled doesn't count.</summary>
    Button,

    /// <summary>Follows the binding that changed last, however little.</summary>
    PassThrough,
}
