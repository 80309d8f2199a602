/*
 * Plays the dealing of icons when controls swap their work. PlayControlsShuffleAnimation only
 * stores the mapping; ShowControlsOfDevice offers it to BeginPendingShuffle until the level is
 * ready. BeginShuffle then gives the real controls their final icons, hides them and lays moving
 * cards over them. StopShuffleAnimation, at the end or earlier, removes the cards and shows what
 * lies beneath.
 */
using System.Collections;
using System.Numerics;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.InGame.Challenges;
using Korvalo.Game.Screens.InGame.Layout;

namespace Korvalo.Game.Screens.InGame;

/// <content>Controls that have each other's work look like what they do. Who rides with keys reads below the bike what they do.</content>
public partial class InGameUI_On
{
    private const float KeyCardSize = 0.5f;

    /// <summary>
    /// Must follow the order of ShuffledControls, as BeginShuffle fills both with the same index.
    /// </summary>
    private readonly IconImage[] _keyIcons = [.. ControlHints.Controls.Select(static _ => new IconImage((Icon?)null, 52f) { Colour = Palette.Sun, BestSize = new Vector2(52f) })];
    private readonly ControlHints _shuffledKeys;
    private int[]? pendingShuffleMapping;
    private Routine? shuffleAnimRoutine;
    private ShuffleCards? shuffleAnimRoot;

    public InGameUI_On()
    {
        adjustUIElements = new LayoutEditor(LeaveEditor);
        _shuffledKeys = new ControlHints([.. _keyIcons.Zip(ControlHints.Controls, static (icon, control) => ((UIElement)icon, new[] { control }))]) { Place = Place.Bottom(40f, null, 96f), IsActiveItself = false };
    }

    /// <summary>In the order in which shuffles name them.</summary>
    private ScreenControl[] ShuffledControls => [_gas, _brake, _forward, _back, _jump];

    private bool IsShuffleAnimating => shuffleAnimRoot is not null;

    /// <summary>Begins as soon as the player can see it.</summary>
    /// <param name="mapping">For each control the one that does its work.</param>
    public void PlayControlsShuffleAnimation(int[] mapping)
    {
        StopShuffleAnimation();
        pendingShuffleMapping = mapping;
    }

    public void ResetControlsShuffleIcons()
    {
        StopShuffleAnimation();
        pendingShuffleMapping = null;
        foreach (ScreenControl control in ShuffledControls) control.Button.SetCurrentIcon(control.Button.OriginalIconSprite);
    }

    /// <summary>The controls are at once what they were to become.</summary>
    public void StopShuffleAnimation()
    {
        if (shuffleAnimRoot is null) return;
        shuffleAnimRoutine?.Stop();
        shuffleAnimRoot.Destroy();
        shuffleAnimRoot = null;
        ShowShuffled(true);
    }

    private void BeginPendingShuffle(bool isTouched)
    {
        // No current level counts as ready; only one that is still loading holds the shuffle back.
        if (pendingShuffleMapping is { } mapping && ILevels.Current is not { IsReady: false }) BeginShuffle(mapping, isTouched);
    }

    private void BeginShuffle(int[] mapping, bool isTouched)
    {
        pendingShuffleMapping = null;
        World.Tweens.Cancel(_graceId);
        _areas.IsActiveItself = true;
        _buttons.IsActiveItself = isTouched;
        _shuffledKeys.IsActiveItself = !isTouched;
        // FindPlace reads screen areas, which are out of date for what was switched on just above
        // until the layout has run.
        _canvas.LayoutNow();

        ScreenControl[] controls = ShuffledControls;
        Icon?[] icons = Array.ConvertAll(controls, static control => control.Button.OriginalIconSprite);
        var dealt = new Icon?[controls.Length];
        // The mapping goes from action to control, so the icon moves to the control named. With
        // [1, 0, 2, 3, 4] the brake gets the gas icon and the gas the brake icon. Each index must
        // occur once, or a control is left without an icon.
        for (int action = 0; action < controls.Length; action++) dealt[mapping[action]] = icons[action];
        for (int i = 0; i < controls.Length; i++)
        {
            controls[i].Button.SetCurrentIcon(dealt[i]);
            _keyIcons[i].Icon = dealt[i];
        }

        Vector2[] places = Array.ConvertAll(isTouched ? Array.ConvertAll(controls, static control => (UIElement)control.Button) : _keyIcons, FindPlace);
        float[] sizes = Array.ConvertAll(controls, control => isTouched ? control.Seen.Rect.LocalScale.X : KeyCardSize);
        _canvas.Children.Add(shuffleAnimRoot = new ShuffleCards(icons, places, sizes));
        ShowShuffled(false);
        shuffleAnimRoutine = StartRoutine(Shuffle(shuffleAnimRoot, dealt));
    }

    private IEnumerator Shuffle(ShuffleCards cards, Icon?[] dealt)
    {
        yield return cards.Shuffle(dealt);
        // Cleared first, so that StopShuffleAnimation doesn't stop the routine it is being called
        // from.
        shuffleAnimRoutine = null;
        StopShuffleAnimation();
    }

    /// <summary>In units from the middle of the screen.</summary>
    private Vector2 FindPlace(UIElement element) => (element.Rect.ScreenArea.Centre - _canvas.Rect.ScreenArea.Centre) / _canvas.ScaleFactor;

    private void ShowShuffled(bool isShown)
    {
        // Hidden by alpha, since ShowControlsOfDevice sets the active flags anew in each shown
        // frame.
        SetControlAlpha(isShown ? 1f : 0f);
        foreach (IconImage icon in _keyIcons) icon.Alpha = isShown ? 1f : 0f;
    }
}
