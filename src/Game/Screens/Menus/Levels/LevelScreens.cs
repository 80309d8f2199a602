using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Screens.Framework;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Menus.Levels;

/// <summary>The levels as a list or as a map, whichever the player has chosen. Rewards on the way call him to the map.</summary>
internal sealed class LevelScreens : UIElement, IFitsItself
{
    private readonly LevelSelectionScrollView _list;
    private readonly PageRoom _map;

    /// <summary>The player wants the map.</summary>
    private bool _isMap;

    /// <summary>A ceremony has interrupted the map, and leads back to it.</summary>
    private bool _isInterrupted;

    public LevelScreens()
        : base("level screens")
    {
        Place = Place.Fill();
        _list = new LevelSelectionScrollView(() => Choose(isMap: true));
        _map = new PageRoom { Children = { new LevelSelectionUI(() => Choose(isMap: false)) }, IsActiveItself = false };
        Children.Add([_list, _map]);
    }

    /// <summary>The player chooses the level on which a friend is to race him.</summary>
    public static bool IsForFriend => MainMenuUI.Instance?.GetCurrentState() == MainMenuState.Level_Challenge;

    /// <summary>A friend is challenged to levels that he has, too.</summary>
    public static bool IsLocked(LevelData level) => level.IsLocked() || (IsForFriend && LevelDataManager.Instance!.IsSecondRoundLevel(level.ID));

    /// <summary>The highest level that a friend can be challenged to.</summary>
    public static LevelData? FindLastForFriend() => LevelDataManager.Instance!.NormalLevels.LastOrDefault(static level => !level.IsMissing && !IsLocked(level));

    protected override void OnEnabled() =>
        Show(_isMap || _isInterrupted || (MainMenuUI.Instance?.GetCurrentState() == MainMenuState.Levels && LevelSelectionUI.IsNewUnlockAvailable));

    protected override void OnDisabled() => _isInterrupted = _map.IsActiveItself && MainMenuUI.Instance?.GetCurrentState() == MainMenuState.BoxCeremony;

    private void Choose(bool isMap) => Show(_isMap = isMap);

    /// <summary>The old one tidies up before the new one takes over what both use.</summary>
    private void Show(bool isMap)
    {
        (isMap ? _list : (UIElement)_map).IsActiveItself = false;
        (isMap ? _map : (UIElement)_list).IsActiveItself = true;
    }
}
