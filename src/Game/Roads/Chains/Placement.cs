namespace Korvalo.Game.Roads.Chains;

/// <summary>A piece in its place.</summary>
/// <param name="Mirror">Runs back to front.</param>
/// <param name="Start">Where it begins along the chain.</param>
/// <param name="Scale">How much of its length is left.</param>
internal readonly record struct Placement(VariantData Variant, bool Mirror, float Start, float Scale);
