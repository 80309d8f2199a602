namespace Korvalo.Engine.Input;

public enum InputEventKind
{
    /// <summary>A control has another value.</summary>
    Changed,

    /// <summary>A held key counts as typed once more.</summary>
    Repeated,

    /// <summary>Text has been typed.</summary>
    Typed,

    /// <summary>A finger did something.</summary>
    Touched,

    /// <summary>The device reported, whether anything has changed or not.</summary>
    Reported,
}
