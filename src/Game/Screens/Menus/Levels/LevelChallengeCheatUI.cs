using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Challenges;
using Korvalo.Game.Screens.Framework;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>For developers: puts rules into the next runs, whatever the level asks for.</summary>
public sealed class LevelChallengeCheatUI : BaseCustomContent
{
    private readonly ScrollView _view = new() { Place = Place.Fill() };

    public LevelChallengeCheatUI()
        : base("challenges")
    {
        _view.Content.Layout = new GridLayout { CellSize = new Vector2(460f, 78f), Spacing = new Vector2(24f, 6f) };
        Children.Add(_view);
        SpawnCheats();
    }

    /// <summary>One switch for each kind.</summary>
    public void SpawnCheats()
    {
        foreach (LevelChallengeType kind in Enum.GetValues<LevelChallengeType>())
        {
            var element = new LevelChallengeCheatElementUI();
            element.SetData(kind);
            _view.Content.Children.Add(element);
        }
    }
}
