using System.Numerics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Data.Rewards;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>All that stands at one level of the map. It is used again for another one when the player scrolls on.</summary>
internal sealed class LevelMapStop
{
    /// <summary>The height of the road's upper edge.</summary>
    public const float Ground = 90f;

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

    public void Stand(float x, float growth, float rewardX)
    {
        Level.Stand(new Vector2(x, Ground), growth);
        Bonus.Stand(new Vector2(x + 40f, Ground + LevelButton.CardSize.Y * float.Lerp(1f, LevelButton.ChosenSize, growth)), growth);
        Reward.Stand(new Vector2(rewardX, Ground));
    }
}
