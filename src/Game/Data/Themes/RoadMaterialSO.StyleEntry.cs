/*
 * Pairs the materials of a road and of its banks for one road style; either may be null.
 */
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Data.Themes;

public sealed partial class RoadMaterialSO
{
    public sealed class StyleEntry
    {
        /// <summary>For designers.</summary>
        public string Style = "";

        public Material? RoadMaterial;
        public Material? BankMaterial;
    }
}
