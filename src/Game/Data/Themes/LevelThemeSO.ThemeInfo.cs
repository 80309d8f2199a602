using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;

namespace Korvalo.Game.Data.Themes;

public sealed partial class LevelThemeSO
{
    public sealed class ThemeInfo
    {
        /// <summary>What players read. Without one it is the theme's own name.</summary>
        public string ThemeName = "";

        public Theme Theme;
        public Colour ThemeColorFrame = Colour.White;
        public Colour ThemeColorBackGround = Colour.White;
        public Texture? ThemeSprite;
        public LevelPlatformType LevelPlatformType;
    }
}
