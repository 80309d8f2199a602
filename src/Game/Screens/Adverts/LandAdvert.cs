using Korvalo.Engine;
using Korvalo.Engine.Input;
using Korvalo.Engine.UI;
using Korvalo.Game.Data;
using Korvalo.Game.Data.Themes;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell.Input;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Screens.Adverts;

/// <summary>A postcard that is looked at for some seconds and then pays. Whoever puts it away before gets nothing.</summary>
/// <param name="owner">What it is shown below.</param>
internal sealed class LandAdvert(HouseAdverts owner, LevelThemeSO lands) : Advert
{
    private const float Seconds = 5f;

    /// <summary>It fades so long. What is pressed meanwhile was meant for it, and not for the screen below.</summary>
    private const float LeaveSeconds = 0.35f;

    private LandPostcard? _card;
    private UIElement? _selectedBefore;
    private LevelThemeSO.ThemeInfo? _land;
    private LevelThemeSO.ThemeInfo? _shownLand;
    private bool _isShowing;
    private double _begun;
    private double _ended;

    public override bool IsReady => !_isShowing && _land is not null;

    /// <summary>Its last moments included.</summary>
    private bool IsSeen => _card is { Canvas.IsActiveItself: true };

    private World World => owner.World;

    /// <summary>What players come for is theirs at once: no postcard stands before a reward, or takes back a lost race.</summary>
    public override bool IsCapped(string placement) => placement
        is nameof(AdManager.AdType.end_level_double_reward)
        or nameof(AdManager.AdType.challenge_double_reward)
        or nameof(AdManager.AdType.event_double_reward)
        or nameof(AdManager.AdType.league_double_reward)
        or nameof(AdManager.AdType.league_keep_rank);

    public override void Load()
    {
        // The next one is loaded when this one ends. Until then it must stay what it is.
        if (_isShowing) return;
        LevelThemeSO.ThemeInfo[] others = [.. lands.ThemeInfos.Where(info => info.ThemeSprite is not null && info.Theme is not (Theme.None or Theme.Menu or Theme.Special) && info != _land)];
        _land = others.Length > 0 ? others[Random.Shared.Next(others.Length)] : _land;
        if (_land is null) ReportLoadFailed();
        else CoroutineRunner.WaitOneFrame(ReportLoaded);
    }

    public override void Show(string placement)
    {
        if (!IsReady)
        {
            ReportDisplayFailed();
            return;
        }

        if (IsSeen) Leave();
        if (_card is null) owner.Object.Children.Add((_card = new LandPostcard { PutAway = () => Close(isWatched: false) }).Canvas);
        _selectedBefore = World.UI.Selected;
        _begun = World.Clock.RealTime;
        _shownLand = _land;
        _isShowing = true;
        _card.Show(_land!);
        _card.Canvas.Alpha = 1f;
        _card.Canvas.IsActiveItself = true;
        InputManager.Instance?.IsAway = true;
        World.UI.Select(_card.Ground);
    }

    /// <summary>Called in each frame.</summary>
    public void Advance()
    {
        if (!IsSeen) return;
        if (!_isShowing)
        {
            Fade();
            return;
        }

        if (IsDeclined())
        {
            Close(isWatched: false);
            return;
        }

        // Pictures are large: it is read only now, and its time begins when it is seen.
        if (!_shownLand!.ThemeSprite!.IsPrepared)
        {
            _begun = World.Clock.RealTime;
            return;
        }

        float place = (float)(World.Clock.RealTime - _begun) / Seconds;
        _card!.Advance(place, Seconds);
        if (place >= 1f) Close(isWatched: true);
    }

    /// <summary>Its owner is going.</summary>
    public void Stop()
    {
        if (IsSeen) InputManager.Instance?.IsAway = false;
    }

    /// <summary>Keys and buttons do nothing else meanwhile, so it asks for them itself.</summary>
    private bool IsDeclined()
    {
        foreach (InputDevice device in World.Input.Devices)
        {
            if (device is Keyboard keys && keys[Key.Escape].WentDown || device is Gamepad { ButtonEast.WentDown: true }) return true;
        }

        return false;
    }

    private void Fade()
    {
        float place = (float)(World.Clock.RealTime - _ended) / LeaveSeconds;
        _card!.Canvas.Alpha = 1f - MathF.Min(1f, place);
        if (place >= 1f) Leave();
    }

    private void Leave()
    {
        _card!.Canvas.IsActiveItself = false;
        World.Picture.Renderer?.SetAside(_shownLand!.ThemeSprite!);
        InputManager.Instance?.IsAway = false;
    }

    private void Close(bool isWatched)
    {
        if (!_isShowing) return;
        _isShowing = false;
        _ended = World.Clock.RealTime;
        World.UI.Select(_selectedBefore is { IsActive: true } ? _selectedBefore : null);
        _selectedBefore = null;

        // Whoever hears of the end may offer another at once.
        Load();
        if (isWatched) ReportRewarded();
        ReportClosed();
    }
}
