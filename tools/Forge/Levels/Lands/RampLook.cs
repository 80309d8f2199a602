using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>What the ramps of a land are made of.</summary>
public sealed record RampLook(
    RampData.RampMaterial Deck, RampData.PlankMaterial Planks, RampData.BorderMaterial Border, RampData.SupportStandMaterial Beams);
