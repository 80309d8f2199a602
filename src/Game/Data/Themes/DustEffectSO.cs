using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Data.Themes;

/// <summary>The dust that wheels raise in each theme.</summary>
public sealed class DustEffectSO : DataAsset
{
    public List<DustEffectParameters> ThemeInfos = [];

    /// <summary>A theme that isn't listed has no dust.</summary>
    public DustEffectParameters GetDustParameters(Theme theme) =>
        ThemeInfos.Find(info => info.Theme == theme) ?? new DustEffectParameters();

    public sealed class DustEffectParameters
    {
        public Theme Theme;
        public bool IsDustEnabled;

        /// <summary>Each grain has a colour between these two.</summary>
        public Colour DustColor1 = Colour.Clear;

        public Colour DustColor2 = Colour.Clear;
        public Material? DustMaterial;
    }
}
