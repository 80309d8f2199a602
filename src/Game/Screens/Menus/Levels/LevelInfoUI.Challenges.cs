using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Online;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <content>The level's challenges, one of which the player may pick for the next ride.</content>
public sealed partial class LevelInfoUI
{
    /// <summary>Bonus levels have one more than others.</summary>
    private const int MostChallenges = 4;

    /// <summary>When a challenge is picked, the way to its explanation swells for a moment.</summary>
    private const float InfoPulse = 1.5f;

    private const float InfoSeconds = 0.3f;

    private readonly Label _challengesText = new("", Heading with { Size = 36f, LeastSize = 0f, ShadowDrop = 0f });
    private readonly Control _infoButton = new("info") { BestSize = new Vector2(44f), FocusCorners = new Vector4(22f) };
    private readonly LevelChallengeUI[] _challenges = [.. Enumerable.Range(0, MostChallenges).Select(static _ => new LevelChallengeUI())];
    private readonly Label _challengesLockedText = new("", Words) { Colour = Palette.Mist };
    private readonly UIElement _challengesLocked;
    private readonly UIElement _challengesHead;
    private readonly Action<float> _pulseInfo;
    private LevelData? _selectedData;
    private int _chosenChallengeIndex = -1;

    /// <summary>Does what a press on one of the challenges does.</summary>
    public void InvokeChallengeClick(int index) => _challenges[index].InvokeClick();

    /// <summary>Picks a challenge for the next ride; picked once more, it is none.</summary>
    public void OnChallengeClicked(int index)
    {
        _chosenChallengeIndex = index == _chosenChallengeIndex ? -1 : index;
        LevelChallengeController.SetChallenge(_chosenChallengeIndex);
        for (int i = 0; i < _challenges.Length; i++) _challenges[i].SetHighlight(i == _chosenChallengeIndex);
        MainMenuUI.Instance?.ToggleContinueButtonParticles(_chosenChallengeIndex >= 0);
        MainMenuUI.Instance?.ContinueButton.AnimateClick();
        if (_chosenChallengeIndex >= 0) World!.Tweens.Run(InfoPulse, 1f, InfoSeconds, _pulseInfo).With(Easing.EaseOutBack).InRealTime();
        SoundController.Instance?.PlayUiSound(UISoundType.Button);
    }

    private void SetChallenges(LevelData level)
    {
        _selectedData = level;
        _chosenChallengeIndex = -1;
        LevelChallengeController.ClearSelectedChallenge();
        MainMenuUI.Instance?.ToggleContinueButtonParticles(false);

        // A friend gets a plain run to beat.
        int count = LevelScreens.IsForFriend ? 0 : Math.Min(level.GetChallengeCount(), MostChallenges);
        bool isOpen = GameModeUnlock.IsGameModeOpen(GameType.Challenges) || level.Pack != LevelPackManager.LevelPack.MainLevels;
        _challengesHead.IsActiveItself = count > 0;
        _challengesText.Text = count == 1 ? "Challenge" : "Challenges";
        _challengesLocked.IsActiveItself = count > 0 && !isOpen;
        _challengesLockedText.Text = $"Unlocks after level {GameModeUnlock.ChallengeUnlockLevel + 2}";
        for (int i = 0; i < _challenges.Length; i++)
        {
            _challenges[i].IsActiveItself = isOpen && i < count;
            if (!_challenges[i].IsActiveItself) continue;
            _challenges[i].SetData(new ChallengeData(level, OnChallengeClicked, i));
            _challenges[i].Appear();
        }
    }

    /// <summary>Shows what the picked challenge is made of among all that there is.</summary>
    private void OnInfoButtonClicked() =>
        ChallengeLegendUI.Open(_selectedData is { } level && _chosenChallengeIndex >= 0 ? level.GetChallengeAtIndex(_chosenChallengeIndex) : []);
}
