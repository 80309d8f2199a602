using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Items;

/// <summary>What a skin blows out of the exhaust in place of the bike's own effect, which may be nothing.</summary>
public sealed class ExhaustEffectOverride
{
    public bool isOverridden;
    public Template? prefab;

    public Template? Resolve(Template? bikeDefault) => isOverridden ? prefab : bikeDefault;
}
