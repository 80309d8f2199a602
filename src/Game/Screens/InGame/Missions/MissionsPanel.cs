using System.Numerics;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Screens.InGame.Missions;

/// <summary>The missions of a ride below the time for them. It fills its parent, and all on it grows with it.</summary>
internal sealed class MissionsPanel : UIElement
{
    public const int MostRows = 3;

    private const float TimeHeight = 74f;
    private const float Gap = 14f;

    private readonly UIElement _sheet = new("sheet") { Place = Place.TopLeft(0f, 0f, GoalRow.Width, 0f) };

    public MissionsPanel()
        : base("missions")
    {
        Place = Place.Fill();
        IsTouchable = false;
        TimeLeft.Place = Place.TopRight(6f, 0f, 196f, TimeHeight);
        _sheet.Children.Add(TimeLeft);
        for (int i = 0; i < MostRows; i++)
        {
            Rows[i] = new MissionUI();
            _sheet.Children.Add(new UIElement("row") { Place = Place.TopLeft(0f, GetHeight(i) + Gap, GoalRow.Width, GoalRow.Height), Children = { Rows[i] } });
        }

        Children.Add(_sheet);
        SizeChanged += () => _sheet.Rect.LocalScale = new Vector3(Rect.Size.X / GoalRow.Width, Rect.Size.X / GoalRow.Width, 1f);
    }

    public TimeLeftPlate TimeLeft { get; } = new();

    public MissionUI[] Rows { get; } = new MissionUI[MostRows];

    /// <summary>What it takes at its own size, with so many missions.</summary>
    public static float GetHeight(int rows) => TimeHeight + rows * (Gap + GoalRow.Height);
}
