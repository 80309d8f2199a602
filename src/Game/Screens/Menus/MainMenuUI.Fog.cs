using Korvalo.Game.Shell;
namespace Korvalo.Game.Screens.Menus;

/// <content>Lets the fog grow thicker where a bike should stand out before all else.</content>
public partial class MainMenuUI
{
    private const float UsualFog = 0.05f;
    private const float UpgradeFog = 0.1f;
    private const float FogPerSecond = 0.1f;

    private float _fog = UsualFog;
    private int? _fogFade;

    /// <summary>Levels have fog of their own, so it glides on when the menu is back.</summary>
    private void FadeFog(MainMenuState state)
    {
        World.Tweens.Cancel(_fogFade);
        bool isOpen = state != MainMenuState.Null;
        World.Picture.Atmosphere.FogDensity = isOpen ? _fog / UsualFog : 1f;
        if (!isOpen) return;

        float wanted = state == MainMenuState.UpgradeBike ? UpgradeFog : UsualFog;
        if (wanted != _fog) _fogFade = World.Tweens.Run(_fog, wanted, MathF.Abs(wanted - _fog) / FogPerSecond, SetFog).Id;
    }

    private void SetFog(float density)
    {
        _fog = density;
        World.Picture.Atmosphere.FogDensity = density / UsualFog;
    }
}
