/*
 * Shows one kind of challenge with a switch: SetData reads its state from
 * LevelChallengeController, and each change of the switch adds the kind there or removes it.
 */
using Korvalo.Engine.UI;
using Korvalo.Game.Challenges;
using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>Switches one kind of challenge on for the next runs.</summary>
public sealed class LevelChallengeCheatElementUI : UIElement
{
    private readonly Toggle _toggle = new() { Place = Place.Right(0f, 132f, 64f) };
    private readonly Label _text = new("", TextStyles.Body with { Wraps = false }) { Place = Place.Left(0f) };
    private LevelChallengeType _ownType;

    public LevelChallengeCheatElementUI()
        : base("kind")
    {
        _toggle.Changed = OnToggle;
        Children.Add([_text, _toggle]);
    }

    public void SetData(LevelChallengeType kind)
    {
        _ownType = kind;
        _text.Text = $"{kind}";
        // Set silently, because showing the present state is not a change to be passed back to the
        // controller through OnToggle.
        _toggle.SetSilently(LevelChallengeController.CHEAT_IsPresent(kind));
    }

    public void OnToggle(bool isOn)
    {
        if (isOn) LevelChallengeController.CHEAT_AddChallenge(_ownType);
        else LevelChallengeController.CHEAT_RemoveChallenge(_ownType);
    }
}
