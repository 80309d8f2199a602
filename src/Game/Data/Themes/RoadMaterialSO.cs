using Korvalo.Engine.Content;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Themes;

/// <summary>What roads are made of, each style at the place of its number.</summary>
public sealed class RoadMaterialSO : DataAsset
{
    public List<StyleEntry?> entries = [];

    /// <summary>The materials of the road and of its banks; none for a style that isn't there.</summary>
    public (Material? Road, Material? Bank) GetMaterials(RoadStyle roadStyle)
    {
        StyleEntry? entry = entries.IsNotNullAndHasIndex((int)roadStyle) ? entries[(int)roadStyle] : null;
        return (entry?.RoadMaterial, entry?.BankMaterial);
    }

    public sealed class StyleEntry
    {
        /// <summary>For designers.</summary>
        public string Style = "";

        public Material? RoadMaterial;
        public Material? BankMaterial;
    }
}
