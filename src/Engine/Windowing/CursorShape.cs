namespace Korvalo.Engine.Windowing;

/// <summary>What the system's pointer looks like.</summary>
public enum CursorShape
{
    Arrow,
    Hand,
    Text,
    Move,
    Hidden,
}
