using Korvalo.Engine.Scenes;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Screens.Adverts;

/// <summary>
/// The game's own adverts: picture postcards from lands that lie ahead. Players see one when they want something for it, and none between
/// two runs.
/// </summary>
public sealed class HouseAdverts : Component, IAdvertClient
{
    public LevelThemeSO LevelThemeSO = new();

    private LandAdvert? _rewarded;

    public Advert Interstitial { get; } = new NoAdvert();

    /// <summary>Nobody pays for them, so the game has no reason to praise them.</summary>
    public bool IsQuiet => true;

    public Advert Rewarded => _rewarded ??= new LandAdvert(this, LevelThemeSO);

    public void Start(bool isForChildren, Action<bool> onStarted) => onStarted(true);

    protected override void OnWake()
    {
        AdManager.Client = this;
        GadsmeHandler.Client = new HouseBoards();
    }

    protected override void OnFrame() => _rewarded?.Advance();

    protected override void OnDestroyed()
    {
        _rewarded?.Stop();
        if (AdManager.Client == this) AdManager.Client = null;
    }
}
