using Korvalo.Engine;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Adverts;

/// <summary>A postcard that is looked at for some seconds and then pays. Whoever puts it away before gets nothing.</summary>
/// <param name="owner">What it is shown below.</param>
internal sealed class LandAdvert(HouseAdverts owner, LevelThemeSO lands) : Advert
{
    private const float Seconds = 5f;

    /// <summary>Over everything, popups as well.</summary>
    private const int DrawingOrder = 900;

    private Canvas? _canvas;
    private LandPostcard? _card;
    private UIElement? _selectedBefore;
    private LevelThemeSO.ThemeInfo? _land;
    private bool _isLoading;
    private double _begun;

    public override bool IsReady => !_isLoading && !IsShowing && _land is not null;

    private bool IsShowing => _canvas is { IsActiveItself: true };

    private World World => owner.World;

    public override void Load()
    {
        if (_isLoading) return;
        LevelThemeSO.ThemeInfo[] others = [.. lands.ThemeInfos.Where(info => info.ThemeSprite is not null && info.Theme is not (Theme.None or Theme.Menu) && info != _land)];
        _land = others.Length > 0 ? others[Random.Shared.Next(others.Length)] : _land;
        _isLoading = _land is not null;
        if (!_isLoading) ReportLoadFailed();
    }

    public override void Show(string placement)
    {
        if (!IsReady)
        {
            ReportDisplayFailed();
            return;
        }

        if (_canvas is null)
        {
            _card = new LandPostcard { PutAway = Close };
            _canvas = new Canvas("advert") { SortingOrder = DrawingOrder, Children = { _card } };
            owner.Object.Children.Add(_canvas);
        }

        _selectedBefore = World.UI.Selected;
        _begun = World.Clock.RealTime;
        _card!.Show(_land!);
        _canvas.IsActiveItself = true;
        InputManager.Instance?.IsAway = true;
        World.UI.Select(_card.Ground);
    }

    /// <summary>Called in each frame.</summary>
    public void Advance()
    {
        if (_isLoading && _land!.ThemeSprite!.IsPrepared)
        {
            _isLoading = false;
            ReportLoaded();
        }

        if (!IsShowing) return;
        float place = (float)(World.Clock.RealTime - _begun) / Seconds;
        _card!.Advance(place, Seconds);
        if (place >= 1f)
        {
            ReportRewarded();
            Close();
        }
        else if (World.Input.Keyboard?.Find(Key.Escape) is { WentDown: true })
        {
            Close();
        }
    }

    /// <summary>Its owner is going.</summary>
    public void Stop()
    {
        if (IsShowing) InputManager.Instance?.IsAway = false;
    }

    private void Close()
    {
        if (!IsShowing) return;
        _canvas!.IsActiveItself = false;
        World.Picture.Renderer?.SetAside(_land!.ThemeSprite!);
        InputManager.Instance?.IsAway = false;
        if (_selectedBefore is { IsActive: true }) World.UI.Select(_selectedBefore);
        _selectedBefore = null;
        ReportClosed();
    }
}
