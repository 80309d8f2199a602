using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>Whether there are shadows: the player decides, and until then the game does.</content>
public partial class LevelController
{
    private const int WithoutShadows = 0;
    private const int ForRiding = 1;
    private const int ForMenus = 2;

    private readonly ShadowProbe _shadowProbe = new();
    private bool _isCheckingShouldUseShadows;

    /// <summary>Applies the shadows that the player has chosen, for close views in menus or for riding.</summary>
    public void SetShadowDistanceQualitySettings(bool isMenu)
    {
        if (!PlayerPrefsHelper.IsUseShadowsSet) return;
        int withShadows = isMenu ? ForMenus : ForRiding;
        SetQualityLevel(PlayerPrefsHelper.UseShadows ? withShadows : WithoutShadows);
    }

    public void SetQualityLevel(int level) => World.Picture.QualityLevel = TOOL_LowEndSimulator.IsActive ? WithoutShadows : level;

    /// <summary>Phones have to show first that they can draw shadows. Everywhere else there are some from the start.</summary>
    private void ChooseFirstQuality()
    {
        _isCheckingShouldUseShadows = OperatingSystem.IsAndroid() && !PlayerPrefsHelper.IsUseShadowsSet;
        if (_isCheckingShouldUseShadows) SetQualityLevel(WithoutShadows);
        else if (PlayerPrefsHelper.IsUseShadowsSet) SetShadowDistanceQualitySettings(isMenu: false);
        else ChooseShadows(true);
    }

    private void ProbeShadows()
    {
        if (!_isCheckingShouldUseShadows || GameState != GameState.Running) return;
        if (_shadowProbe.Note(World.Clock.UnscaledFrameTime, GameTime) is not { } canHaveShadows) return;
        _isCheckingShouldUseShadows = false;
        ChooseShadows(canHaveShadows);
    }

    private void ChooseShadows(bool hasShadows)
    {
        PlayerPrefsHelper.UseShadows = hasShadows;
        SetQualityLevel(hasShadows ? ForRiding : WithoutShadows);
    }
}
