/*
 * A field of this type starts as Unloaded, the zero value.
 */
namespace Korvalo.Engine.Audio;

public enum ClipState
{
    Unloaded,
    Loading,
    Loaded,
    Failed,
}
