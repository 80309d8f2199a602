using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>All that stands at one level of the map. It is used again for another one when the player scrolls on.</summary>
internal sealed class LevelMapStop
{
    private bool _hasBonus;

    public LevelMapStop(LevelSelectionUI map, LevelPictures pictures, UIElement strip)
    {
        Level = new LevelButton(map, pictures, isBonus: false);
        Bonus = new LevelButton(map, pictures, isBonus: true);
        strip.Children.Add([Bonus, Reward, Level]);
    }

    /// <summary>Its place among the levels of the map; -1 before it has one.</summary>
    public int Index { get; private set; } = -1;

    public LevelButton Level { get; }

    public LevelButton Bonus { get; }

    public LevelSeletionRewardSingleUI Reward { get; } = new();

    public void Show(int index, LevelData level, LevelData? bonus, LevelProgressUnlock? reward)
    {
        Index = index;
        Level.SetButton(level);
        _hasBonus = Bonus.IsActiveItself = bonus is not null;
        if (bonus is not null) Bonus.SetButton(bonus);
        Reward.SetLevelSelectionReward(reward);
    }

    /// <summary>It has to be filled anew.</summary>
    public void Forget() => Index = -1;

    /// <summary>Looks up how far the player has come.</summary>
    public void Update(int chosenId)
    {
        Level.UpdateButton();
        if (_hasBonus) Bonus.UpdateButton();
        Reward.SetIsClaimed();
        HighLight(chosenId);
    }

    public void HighLight(int chosenId)
    {
        Level.HighLightButton(Level.Level?.ID == chosenId);
        Bonus.HighLightButton(_hasBonus && Bonus.Level?.ID == chosenId);
    }

    /// <summary>Lets what has been won since happen before the player's eyes.</summary>
    /// <param name="stars">Of the level, when it was last seen.</param>
    /// <param name="open">The place of the last level that was open then.</param>
    public void Reveal(int stars, int open)
    {
        Level.StartStarReveal(stars);
        if (Index > open) Level.RevealLevelSlowly();
        if (Index >= open && _hasBonus) Bonus.RevealLevelSlowly();
    }

    public void Stand(LevelMapLayout layout, float focus)
    {
        Level.Stand(layout.GetLevel(Index, focus));
        Bonus.Stand(layout.GetBonus(Index, focus));
        Reward.Stand(layout.GetReward(Index, focus));
    }
}
