namespace Korvalo.Game.Screens.InGame;

/// <content>Controls that have each other's work look like what they do.</content>
public partial class InGameUI_On
{
    /// <summary>In the order in which shuffles name them.</summary>
    private ScreenControl[] ShuffledControls => [_gas, _brake, _forward, _back, _jump];

    /// <param name="mapping">For each control the one that does its work.</param>
    public void PlayControlsShuffleAnimation(int[] mapping)
    {
        ScreenControl[] controls = ShuffledControls;
        for (int action = 0; action < controls.Length; action++) controls[mapping[action]].Button.SetCurrentIcon(controls[action].Button.OriginalIconSprite);
    }

    public void ResetControlsShuffleIcons()
    {
        foreach (ScreenControl control in ShuffledControls) control.Button.SetCurrentIcon(control.Button.OriginalIconSprite);
    }
}
