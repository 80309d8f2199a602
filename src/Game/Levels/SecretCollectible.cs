using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Pools;
using Korvalo.Game.Screens.Framework.Tweens;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels;

/// <summary>
/// Something hidden in a level that the player can find once: a bike that touches the trigger on its object takes it. Races have none.
/// </summary>
public sealed class SecretCollectible : Component, ITriggerListener
{
    /// <summary>Which of the level's secrets it is, from 0 on. Saves know it by that.</summary>
    public int Index;

    /// <summary>Its hiding is played when it is taken.</summary>
    public TweenAnimator? tweenAnimator;

    private bool _isCollected;

    public Vector3 Position => Transform.Position;

    public bool GetIsCollected() => _isCollected;

    /// <summary>Does nothing when it was found before, or when a drive is only watched.</summary>
    public void CollectCollectible()
    {
        if (_isCollected || LevelController.Instance is { IsReplay: true }) return;
        _isCollected = true;
        if (LevelController.Instance is { DEBUG_TESTAUSTILA: false } run)
            SecretCollectibleManager.Instance?.OnSecretCollectibleCollected(run.LevelID, Index);
        ObjectPool.Instance?.SetCollectibleEffect(Position);
        SoundController.Instance?.PlaySecretCollectibleCollectedSound();
        IRidePages.Current?.AnimateNewCollectedCollectible(Position);
        if (tweenAnimator is null) Object.IsActiveItself = false;
        else tweenAnimator.Play(TweenAnimator.Type.Hide);
    }

    void ITriggerListener.OnTriggerEntered(Collider own, Collider other)
    {
        if (Helpers.IsBike(other)) CollectCollectible();
    }

    protected override void OnStart()
    {
        if (LevelController.Instance is not { DEBUG_TESTAUSTILA: false } run) return;
        _isCollected = SecretCollectibleManager.Instance?.IsCollectibleCollected(Index, run.LevelID) ?? false;
        if (_isCollected || run.IsVersusLevel) Object.IsActiveItself = false;
    }
}
