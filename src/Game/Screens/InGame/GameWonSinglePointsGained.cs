using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.InGame;

/// <summary>A row that counts what one kind of trick was worth, or all of them.</summary>
internal sealed class GameWonSinglePointsGained : UIElement
{
    private const float CountTime = 1f;
    private const float CountDelay = 0.25f;
    private const float AdditionSeconds = 0.3f;

    /// <summary>Until its turn comes. A plate stands there from the start.</summary>
    private const float WaitingAlpha = 0.45f;

    private static readonly TextStyle Head = TextStyles.Title with { Wraps = false, HasEvenFigures = true };
    private static readonly TextStyle Points = Head with { Size = 60f, Weight = 900, Spacing = -0.03f };
    private static readonly TextStyle TotalHead = Points with { Spacing = -0.045f };
    private static readonly TextStyle TotalPoints = TotalHead with { Size = 104f };

    private readonly Label _head;
    private readonly CountingLabel _points;

    /// <param name="format">How the number is written.</param>
    /// <param name="isTotal">It stands on a plate.</param>
    public GameWonSinglePointsGained(string name, string format, bool isTotal = false)
        : base(name)
    {
        _head = new Label("", isTotal ? TotalHead : Head) { Place = Place.Left(isTotal ? 44f : 8f), Colour = isTotal ? Palette.Ink8 : Palette.Mist };
        _points = new CountingLabel(isTotal ? TotalPoints : Points) { Format = format, Place = Place.Right(isTotal ? 44f : 0f), Colour = isTotal ? Palette.Ink8 : Colour.White };
        if (isTotal) Children.Add(new Shape(Surfaces.Plate) { Place = Place.Fill() });
        Children.Add([_head, _points]);
    }

    /// <summary>Shows nothing yet.</summary>
    public void Clear()
    {
        _head.Text = $"{Name}:";
        _points.Set(0);
        (_head.Alpha, _points.Alpha) = (WaitingAlpha, 0f);
    }

    /// <summary>Without points there is nothing to say, and the row stays faint.</summary>
    /// <param name="tricksDone">How often or how far, if that is to be told.</param>
    public void StartAnimating(float endPoints, string tricksDone = "")
    {
        if (endPoints <= 0f) return;
        if (tricksDone.Length > 0) _head.Text = $"{Name} ({tricksDone}) :";
        _head.Alpha = _points.Alpha = 1f;
        _points.Seconds = CountTime;
        _points.Count(0, endPoints, CountDelay);
    }

    /// <summary>Counts on from where it stands.</summary>
    public void AddToCurrentScore(int amount)
    {
        _head.Alpha = _points.Alpha = 1f;
        _points.Seconds = AdditionSeconds;
        _points.CountTo(_points.Value + amount);
    }
}
