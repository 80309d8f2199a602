namespace Korvalo.Engine.Content.Plans;

/// <summary>What a value can name.</summary>
/// <param name="Object">The object that it belongs to, or none for data assets.</param>
/// <param name="Top">Where paths that begin with "/" start: the object above all others of the value's file.</param>
internal readonly record struct Surroundings(AssetStore Assets, ObjectNode? Object, ObjectNode? Top);
