/*
 * Holds one theme's dust settings; a new instance has dust off, which is what GetDustParameters
 * returns for an unlisted theme.
 */
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Data.Themes;

public sealed partial class DustEffectSO
{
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
