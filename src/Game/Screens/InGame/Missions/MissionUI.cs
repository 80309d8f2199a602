/*
 * Shows how far one mission has come, as an icon, a title, a bar and a figure such as 1/3.
 * SetMission has to come first, for it sets the goal that both UpdateMission methods divide by;
 * flips arrive as whole counts, a wheelie as metres. The first update that reaches the goal sets
 * IsCompleted, and later ones are ignored until the next SetMission. SetGameFailed and
 * SetFinalState change the look, not the progress.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;

namespace Korvalo.Game.Screens.InGame.Missions;

/// <summary>The row of one mission.</summary>
public sealed class MissionUI : GoalRow
{
    private const float PopSeconds = 0.2f;
    private const float PopSize = 1.3f;

    /// <summary>Seconds in which the bar grows.</summary>
    public float AnimateFillTime = 0.6f;

    private readonly Action<float> _fill;
    private readonly Action<float> _pop;
    /// <summary>
    /// With -1 no count has been shown yet, so the first one is drawn at once instead of growing
    /// from an older one.
    /// </summary>
    private int _prevValue = -1;
    private float _goal = 1f;
    private bool _isGameFailed;
    private int? _fillId;
    private int? _popId;

    public MissionUI()
    {
        // The flag is read at each step, so a bar that fills up after the time is over doesn't
        // turn green.
        _fill = part => Fill(part, part >= 1f && !_isGameFailed ? Colours?.PositiveColor ?? Palette.Green : Palette.Sun);
        _pop = size => Value.Rect.LocalScale = new Vector3(size, size, 1f);
    }

    public bool IsCompleted { get; private set; }

    public string Status => Value.Text;

    private static UIColorsSO? Colours => GameData.Instance?.UIColors;

    /// <summary>Begins anew with a mission, at nothing.</summary>
    public void SetMission(Mission mission, float goal)
    {
        // Motions of the last mission end first, since a later step of theirs would write an old
        // part into the new bar.
        StopMotions();
        (_goal, _prevValue, IsCompleted, _isGameFailed) = (goal, -1, false, false);
        SetIcon(mission == Mission.BackFlip ? "Flip" : mission.ToString());
        Title.Text = mission.ToString();
        SetNeutral();
        _fill(0f);
        // The type of the zero picks the overload: 0f writes 0.0/50, 0 writes 0/3.
        if (mission == Mission.Wheelie) UpdateMission(0f);
        else UpdateMission(0);
    }

    /// <summary>So many flips are done.</summary>
    public void UpdateMission(int value)
    {
        if (value == _prevValue || IsCompleted) return;
        // The new motion starts from the last count, so the old one needn't reach its end. From 1
        // to 2 of 3 the bar grows from 0.33 to 0.67.
        World?.Tweens.Cancel(_fillId);
        if (_prevValue >= 0 && IsActive)
        {
            _fillId = World!.Tweens.Run(_prevValue / _goal, value / _goal, AnimateFillTime, _fill).With(Easing.EaseInOutQuad).Id;
            _popId = World.Tweens.Run(PopSize, 1f, PopSeconds, _pop).With(Easing.EaseOutCubic).Id;
        }
        else
        {
            _fill(value / _goal);
        }

        _prevValue = value;
        Value.Text = $"{value}/{_goal}";
        if (value >= _goal) SetCompleted();
    }

    /// <summary>So many metres are done. They are written with one decimal, and the goal only if it has any.</summary>
    public void UpdateMission(float metres)
    {
        if (IsCompleted) return;
        Span<char> text = stackalloc char[32];
        int length;
        // Tenths are cut, not rounded, so the goal never appears too early: 49.97 of 50 gives 499
        // tenths, thus 49.9.
        if (metres < _goal) text.TryWrite($"{(int)(metres * 10f) * 0.1f:0.0}/{_goal:0.#}", out length);
        else text.TryWrite($"{_goal:0.#}/{_goal:0.#}", out length);
        Value.Write(text[..length]);
        _fill(MathF.Min(1f, metres / _goal));
        if (metres >= _goal) SetCompleted();
    }

    /// <summary>The time for a star is over. What is done from now on is nothing to cheer about.</summary>
    public void SetGameFailed()
    {
        _isGameFailed = true;
        SetNeutral();
    }

    /// <summary>The ride is over.</summary>
    public void SetFinalState(bool isDefeat)
    {
        _isGameFailed = isDefeat;
        // Shown again because the flag may have changed: a row done too late turns positive if the
        // ride is no defeat.
        if (IsCompleted) ShowCompleted();
        else if (Colours is { } colours)
        {
            SetIcon("Cross");
            Tint = Value.Colour = colours.NegativeColor;
        }
    }

    protected override void OnDisabled() => StopMotions();

    private void SetCompleted()
    {
        IsCompleted = true;
        ShowCompleted();
    }

    private void ShowCompleted()
    {
        SetIcon("Check");
        if (_isGameFailed) SetNeutral();
        else if (Colours is { } colours) Tint = Value.Colour = colours.PositiveColor;
    }

    private void SetNeutral()
    {
        Tint = Colours?.Coins ?? Palette.Sun;
        Value.Colour = Colour.White;
    }

    /// <summary>All that moved is at its end.</summary>
    private void StopMotions()
    {
        World?.Tweens.Cancel(_fillId, completes: true);
        World?.Tweens.Cancel(_popId, completes: true);
        _fillId = _popId = null;
    }
}
