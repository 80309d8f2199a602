using Korvalo.Game.Data;
using Korvalo.Game.Data.Saving;

namespace Korvalo.Game.Levels;

/// <content>Whether there are shadows: the player decides, and until then the game does.</content>
public partial class LevelController
{
    private bool _isCheckingShouldUseShadows;

    /// <summary>Phones have to show first that they can draw shadows. Everywhere else there are some from the start.</summary>
    private void ChooseFirstQuality()
    {
        _isCheckingShouldUseShadows = OperatingSystem.IsAndroid() && !PlayerPrefsHelper.IsUseShadowsSet;
        if (_isCheckingShouldUseShadows) PictureQuality.SetQualityLevel(PictureQuality.WithoutShadows);
        else if (PlayerPrefsHelper.IsUseShadowsSet) PictureQuality.SetShadowDistanceQualitySettings(isMenu: false);
        else PictureQuality.Choose(hasShadows: true);
    }

    private void ProbeShadows()
    {
        if (!_isCheckingShouldUseShadows || GameState != GameState.Running) return;
        if (Ride.ShadowProbe.Note(World.Clock.UnscaledFrameTime, GameTime) is not { } canHaveShadows) return;
        _isCheckingShouldUseShadows = false;
        PictureQuality.Choose(canHaveShadows);
    }
}
