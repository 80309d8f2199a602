/*
 * Selects how Wait.IsOver decides that a wait has ended.
 */
namespace Korvalo.Engine.Scenes;

internal enum WaitKind
{
    Frame,
    /// <summary>
    /// No clock is compared; IsOver answers true.
    /// </summary>
    EndOfFrame,
    GameSeconds,
    RealSeconds,
    Condition,
}
