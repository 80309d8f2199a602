/*
 * Pairs a theme with its material; SetMaterial takes the first pair that matches.
 */
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data;

namespace Korvalo.Game.Scenery.Seasons;

public sealed partial class SetMaterialInTheme
{
    public sealed class Data
    {
        public Theme Theme;

        public Material? Material;
    }
}
