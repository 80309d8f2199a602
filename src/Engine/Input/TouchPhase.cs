namespace Korvalo.Engine.Input;

public enum TouchPhase
{
    /// <summary>Went down in this frame.</summary>
    Began,
    Moved,
    Stationary,

    /// <summary>Was lifted in this frame.</summary>
    Ended,

    /// <summary>Was taken away by the system in this frame, and means nothing.</summary>
    Cancelled,
}
