using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <summary>How good the picture is: with shadows or without, as the player has chosen.</summary>
public static class PictureQuality
{
    public const int WithoutShadows = 0;

    private const int ForRiding = 1;
    private const int ForMenus = 2;

    /// <summary>Applies the player's choice, for close views in menus or for riding. Until there is one, all stays as it is.</summary>
    public static void SetShadowDistanceQualitySettings(bool isMenu)
    {
        if (!PlayerPrefsHelper.IsUseShadowsSet) return;
        int withShadows = isMenu ? ForMenus : ForRiding;
        SetQualityLevel(PlayerPrefsHelper.UseShadows ? withShadows : WithoutShadows);
    }

    /// <summary>Chooses for the player.</summary>
    public static void Choose(bool hasShadows)
    {
        PlayerPrefsHelper.UseShadows = hasShadows;
        SetShadowDistanceQualitySettings(isMenu: false);
    }

    public static void SetQualityLevel(int level) =>
        GameWorld.Current.Picture.QualityLevel = TOOL_LowEndSimulator.IsActive ? WithoutShadows : level;
}
