using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data.Themes;

/// <summary>How menus show each theme, and the platforms that levels of a theme begin and end on.</summary>
public sealed class LevelThemeSO : DataAsset
{
    /// <summary>Each at the place of its theme's number.</summary>
    public List<ThemeInfo> ThemeInfos = [];

    public LevelPlatforms LevelPlatformPrefabs = new();

    public ThemeInfo GetCorrectThemeInfo(Theme theme)
    {
        if (ThemeInfos.IsNotNullAndHasIndex((int)theme)) return ThemeInfos[(int)theme];
        D.LogError(
            $"The list is missing a theme so cannot return theme: {theme} there are total of {ThemeInfos.Count}"
            + $" themes and you are trying to get theme number: {(int)theme}",
            this);
        return ThemeInfos[(int)Theme.Canyon];
    }

    public Colour GetBackgroundColorForTheme(Theme theme) => GetCorrectThemeInfo(theme).ThemeColorBackGround;

    /// <summary>The background's colour, as opaque as another one.</summary>
    public Colour GetBackgroundColorForThemeOriginalAlpha(Theme theme, Colour color) =>
        GetBackgroundColorForTheme(theme).WithAlpha(color.A);

    /// <summary>The frame's colour, as opaque as another one.</summary>
    public Colour GetFrameColorForTheme(Theme theme, Colour color) => GetCorrectThemeInfo(theme).ThemeColorFrame.WithAlpha(color.A);

    /// <summary>The background's colour, opaque, and darker or brighter by a factor.</summary>
    public Colour GetThemeBGColorWithModifiedHSVValue(Theme theme, float modifier)
    {
        (float hue, float saturation, float value) = GetBackgroundColorForTheme(theme).ToHsv();
        return Colour.FromHsv(hue, saturation, value * modifier);
    }

    public Texture? GetThemeSprite(Theme theme) => GetCorrectThemeInfo(theme).ThemeSprite;

    public string GetThemeName(Theme theme) => GetCorrectThemeInfo(theme).ThemeName;

    public Template? GetStartPlatformForTheme(Theme theme, LevelPlatformSelector.StarPlatformType size) =>
        Choose(theme, size, LevelPlatformPrefabs.LevelStartPlatformTypesSmall, LevelPlatformPrefabs.LevelStartPlatformTypesMedium);

    public Template? GetGoalPlatformForTheme(Theme theme, LevelPlatformSelector.StarPlatformType size) =>
        Choose(theme, size, LevelPlatformPrefabs.LevelGoalPlatformTypesSmall, LevelPlatformPrefabs.LevelGoalPlatformTypesMedium);

    public Template? GetCrowdPlatformForTheme(Theme theme, LevelPlatformSelector.StarPlatformType size) =>
        Choose(theme, size, LevelPlatformPrefabs.LevelCrowdPlatformTypesSmall, LevelPlatformPrefabs.LevelCrowdPlatformTypesMedium);

    /// <summary>The stand for adverts that fits a platform.</summary>
    public Template? GetGadsmeTransform(LevelPlatformSelector.StarPlatformType size) => Get(LevelPlatformPrefabs.GadsmeTheaters, (int)size);

    protected override void OnLoaded()
    {
        for (int i = 0; i < ThemeInfos.Count; i++)
        {
            if (ThemeInfos[i].Theme != (Theme)i) D.LogError($"{ThemeInfos[i].Theme} stands at the place of {(Theme)i}.", this);
            if (ThemeInfos[i].ThemeName.Length == 0) ThemeInfos[i].ThemeName = ThemeInfos[i].Theme.ToString();
        }
    }

    private static Template? Get(List<Template> templates, int index) => templates.IsNotNullAndHasIndex(index) ? templates[index] : null;

    private Template? Choose(Theme theme, LevelPlatformSelector.StarPlatformType size, List<Template> small, List<Template> medium)
    {
        int type = (int)GetCorrectThemeInfo(theme).LevelPlatformType;
        return size switch
        {
            LevelPlatformSelector.StarPlatformType.Small => Get(small, type),
            LevelPlatformSelector.StarPlatformType.Medium => Get(medium, type),
            _ => null,
        };
    }

    /// <summary>What platforms are made of.</summary>
    public enum LevelPlatformType
    {
        Wood = 0,
        Metal = 1,
    }

    /// <summary>Platforms by size, each list with one for each <see cref="LevelPlatformType"/>.</summary>
    public sealed class LevelPlatforms
    {
        public List<Template> LevelStartPlatformTypesSmall = [];
        public List<Template> LevelStartPlatformTypesMedium = [];
        public List<Template> LevelGoalPlatformTypesSmall = [];
        public List<Template> LevelGoalPlatformTypesMedium = [];
        public List<Template> LevelCrowdPlatformTypesSmall = [];
        public List<Template> LevelCrowdPlatformTypesMedium = [];

        /// <summary>Stands for adverts, one for each size of platform.</summary>
        public List<Template> GadsmeTheaters = [];
    }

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
