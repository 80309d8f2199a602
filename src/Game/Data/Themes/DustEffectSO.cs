using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Themes;

/// <summary>The dust that wheels raise in each theme.</summary>
public sealed partial class DustEffectSO : DataAsset
{
    public List<DustEffectParameters> ThemeInfos = [];

    /// <summary>A theme that isn't listed has no dust.</summary>
    public DustEffectParameters GetDustParameters(Theme theme) =>
        ThemeInfos.Find(info => info.Theme == theme) ?? new DustEffectParameters();
}
