/*
 * Builds the page of a paused ride once and fills it anew with each call of Show. The sliders take
 * the present volumes and pass changes on to VolumeSliderHelper, while the rest is read from the
 * run and its level. Without a run or a level the page still opens, with an empty title and
 * without stars, boxes or challenges.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Levels;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Screens.Framework.Widgets;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What there is to read and to set while a ride stands still.</summary>
internal sealed class PauseView : UIElement
{
    private static readonly TextStyle Words = TextStyles.Title with { Size = 36f, Weight = 700, Wraps = false };

    private readonly Label _level = new("", TextStyles.Title with { Wraps = false }) { Place = Place.TopLeft(88f, 56f), Colour = Palette.Mist };
    private readonly GenericSlider _music = new("Music") { Place = Place.TopLeft(88f, 262f), Slider = { IsWhole = true } };
    private readonly GenericSlider _effects = new("Sound") { Place = Place.TopLeft(88f, 382f), Slider = { IsWhole = true } };
    private readonly UIElement _requirements = new("requirements") { Place = Place.TopLeft(88f, 540f), Layout = new RowLayout(56f) };
    private readonly Label _boxes = new("", Words);
    private readonly UIElement _boxesFound;
    private readonly ChallengeIcons _challenges = new();
    private readonly RideClock _clock = new() { Place = Place.TopRight(48f, 48f, RideClock.Width, RideClock.Height) };

    public PauseView()
        : base("pause")
    {
        Place = Place.Fill();
        // Made here and not at the field, because a field initialiser can't refer to another
        // instance field such as _boxes.
        _boxesFound = new UIElement("money boxes") { Layout = new RowLayout(14f), Children = { new IconImage("MoneyBox", 56f), _boxes } };
        Children.Add(
        [
            .. Slab.Make(1090f),
            _level,
            new Label("Pause", TextStyles.Big) { Place = Place.TopLeft(84f, 112f) },
            _music,
            _effects,
            _requirements,
            new UIElement("finds") { Place = Place.TopLeft(88f, 654f, null, 96f), Layout = new RowLayout(56f), Children = { _boxesFound, _challenges } },
            _clock,
        ]);
    }

    public void Show(LevelController? run)
    {
        // Set at each opening, since the volumes may have changed elsewhere since the last one.
        // Both scales run from 0 to 100 in whole steps.
        _music.SetSlider(new("Music", 0f, 100f, VolumeSliderHelper.GetMusicValue(), VolumeSliderHelper.OnMusicChanged));
        _effects.SetSlider(new("Effects", 0f, 100f, VolumeSliderHelper.GetSFXValue(), VolumeSliderHelper.OnSFXChanged));
        _clock.Show(run?.GameTime ?? 0f);
        LevelData? level = run?.CurrentLevelData;
        _level.Text = level?.GetTitle() ?? "";
        // A second round asks for missions instead of stars, so the stars are left out there.
        _requirements.IsActiveItself = level is not null && run is { IsSecondRoundLevel: false };
        _boxesFound.IsActiveItself = level is { NumberOfSecretCollectibles: > 0 } && run is { IsVersusLevel: false };
        // Hidden before the return below, so that icons of an earlier level don't stay when there
        // is none now.
        _challenges.IsActiveItself = false;
        if (level is null) return;
        ShowRequirements(level);
        _boxes.Text = level.GetSecretCollectibleString();
        _challenges.Show(level, LevelChallengeController.SelectedChallengeIndex);
    }

    /// <summary>
    /// The stars are built anew each time. The loop relies on DestroyNow taking the child out of
    /// the list at once; a delayed removal would leave the count as it is and never let the loop
    /// end.
    /// </summary>
    private void ShowRequirements(LevelData level)
    {
        while (_requirements.Children.Count > 0) _requirements.Children[0].DestroyNow();
        // Without a manager no star counts as won. With 2 stars the finish and the first time are
        // lit and the second time stays dark. Times are written in whole seconds, so 32.4 reads
        // 32s.
        int stars = LevelDataManager.Instance?.GetStarsFromLevel(level.ID) ?? 0;
        _requirements.Children.Add(
            [MakeStar("Finish", stars > 0), MakeStar($"{level.TargetTimeFor2Stars:0}s", stars > 1), MakeStar($"{level.TargetTimeFor3Stars:0}s", stars > 2)]);
    }

    private static UIElement MakeStar(string text, bool isWon) => new("star")
    {
        Layout = new RowLayout(14f),
        Children = { new IconImage("Star", 62f) { Colour = isWon ? Palette.Sun : Palette.Ink5 }, new Label(text, Words) },
    };
}
