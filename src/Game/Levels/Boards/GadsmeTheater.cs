using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Boards;

/// <summary>A stand beside the way that holds a board. That at the goal has the board that moves.</summary>
public sealed class GadsmeTheater : Component
{
    /// <summary>How much higher the board of a large stand hangs.</summary>
    private const float Rise = 0.4f;

    public Size size = Size.Medium;
    public bool IsGoal = true;

    /// <summary>Where the board hangs.</summary>
    public SceneObject? spawnParent;

    public SceneObject? scaffoldSmall;
    public SceneObject? scaffoldMedium;
    public SceneObject? scaffoldBig;

    private bool _waitingForPool;
    private bool _waitingForAd;

    /// <summary>The board that hangs here.</summary>
    public GadsmePool.GadsmeAdData? AdData { get; private set; }

    protected override void OnWake()
    {
        if (Object.GetInParents<StartSpot>() is not null) (size, IsGoal) = (Size.Small, false);
        if (IsGoal) size = Size.Small;
        ShowScaffold();
        if (size == Size.Large && spawnParent is not null) spawnParent.Transform.LocalPosition += new Vector3(0f, Rise, 0f);
    }

    protected override void OnEnabled() => TakeAd();

    /// <summary>A board that nobody sees is free for others, and doesn't go with the level.</summary>
    protected override void OnDisabled()
    {
        StopWaiting();
        if (AdData is not { } ad) return;
        AdData = null;
        if (ad.Board.IsAlive()) GadsmePool.Instance?.ReturnToPool(ad);
    }

    /// <summary>The one that fits, as soon as there is something to hold.</summary>
    private void ShowScaffold()
    {
        bool holds = AdData is not null;
        scaffoldSmall?.IsActiveItself = holds && size == Size.Small;
        scaffoldMedium?.IsActiveItself = holds && size is (Size.Medium or Size.Large);
        scaffoldBig?.IsActiveItself = holds && size == Size.Huge;
    }

    private void TakeAd()
    {
        StopWaiting();
        if (AdData is not null || !IsRunning) return;
        if (GadsmePool.Instance is not { } pool)
        {
            _waitingForPool = true;
            GadsmePool.OnSingletonCreated += TakeAd;
            return;
        }

        AdData = IsGoal ? pool.GetVideoAd() : pool.GetAd();
        if (AdData is null)
        {
            _waitingForAd = true;
            pool.AdFreed += TakeAd;
            return;
        }

        GadsmePool.Place(AdData.Board, spawnParent ?? Object);
        ShowScaffold();
        if (size != Size.Huge) AdData.Board.Transform.LocalScale = new Vector3(1f + 0.5f * (int)size);
    }

    private void StopWaiting()
    {
        if (_waitingForPool) GadsmePool.OnSingletonCreated -= TakeAd;
        if (_waitingForAd && GadsmePool.Instance is { } pool) pool.AdFreed -= TakeAd;
        _waitingForPool = _waitingForAd = false;
    }

    public enum Size
    {
        Small,
        Medium,
        Large,
        Huge,
    }
}
