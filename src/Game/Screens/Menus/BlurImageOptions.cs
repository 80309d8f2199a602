using Korvalo.Engine.Rendering;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.Menus;

/// <summary>A blurred picture in front of the menu's stage, for screens that have much to read.</summary>
public sealed class BlurImageOptions : Image
{
    /// <summary>Above 0 the stage is seen for a moment before the picture comes: as long as that takes.</summary>
    public float blurStartTimeFromEnable;

    /// <summary>Seconds in which it comes and goes.</summary>
    public float blurTimeTillFinished = 0.3f;

    public Texture? LevelSelectSprite;
    public Texture? SettingsSprite;
    public Texture? ShopSprite;

    private int? _tweenId;

    public BlurImageOptions()
        : base("blur")
    {
        Place = Place.Fill();
        Alpha = 0f;
        IsActiveItself = false;
    }

    /// <summary>Follows the camera of the menu.</summary>
    /// <param name="state">False takes it away at once.</param>
    public void AdjustBlurVisibility(MainMenuCameraState cameraState, bool state)
    {
        World!.Tweens.Cancel(_tweenId);
        IsActiveItself = state;
        if (!state) return;
        bool isWanted = cameraState is MainMenuCameraState.Levels or MainMenuCameraState.Settings or MainMenuCameraState.Shop or MainMenuCameraState.Tournament;
        float delay = isWanted && blurStartTimeFromEnable > 0f ? blurTimeTillFinished : 0f;
        _tweenId = World.Tweens.Run(Alpha, isWanted ? 1f : 0f, blurTimeTillFinished, alpha => Alpha = alpha).After(delay).Id;
    }

    public void SetCorrectSprite(MainMenuCameraState state) => Texture = state switch
    {
        MainMenuCameraState.Settings => SettingsSprite,
        MainMenuCameraState.Shop => ShopSprite,
        _ => LevelSelectSprite,
    };
}
