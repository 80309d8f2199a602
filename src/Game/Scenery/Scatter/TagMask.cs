/*
 * Matches an object by its exact, case-sensitive tag; null or an empty tag never matches.
 */
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Scatter;

/// <summary>A choice of tags.</summary>
public sealed class TagMask
{
    public string[] Tags = [];

    public bool IsEmpty => Tags.Length == 0;

    public bool Contains(SceneObject? thing) => thing is { Tag.Length: > 0 } && Array.IndexOf(Tags, thing.Tag) >= 0;
}
