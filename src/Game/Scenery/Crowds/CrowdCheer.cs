using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Scenery.Crowds;

/// <summary>Lets the people of a crowd jump for joy when a jump with a flip ends before their eyes, and be heard from the middle of it.</summary>
public sealed class CrowdCheer : Component
{
    /// <summary>Metres in which joy reaches the next ones within a second.</summary>
    private const float SpeedOfJoy = 30f;

    /// <summary>Seconds that the slowest take longer.</summary>
    private const float Slowness = 0.3f;

    /// <summary>The people are on them, and below them in the tree.</summary>
    public List<SceneObject> Stands = [];

    /// <summary>Metres from a stand to the bike up to which the people there see it.</summary>
    public float Sight = 28f;

    /// <summary>What is heard all the time.</summary>
    public SoundClip? Murmur;

    public SoundClip? Joy;

    /// <summary>Metres from which the crowd is silent.</summary>
    public float EarShot = 60f;

    private readonly List<CrowdCharacter> _people = [];
    private TrickController? _tricks;
    private SoundSource? _source;

    /// <summary>They have eyes for one bike only.</summary>
    public void Watch(BikeController? bike)
    {
        _tricks?.OnJumpLanded -= Cheer;
        _tricks = bike?.TrickController;
        _tricks?.OnJumpLanded += Cheer;
    }

    protected override void OnStart()
    {
        if (LevelController.Instance is { } run)
        {
            run.OnPlayerBikeSet += WatchPlayer;
            WatchPlayer();
        }

        _source = SoundController.Instance?.CreateAudioSource(Object, Murmur, isLooping: true, is3dSound: true);
        if (_source is null) return;
        _source.MinDistance = 12f;
        _source.MaxDistance = EarShot;
        _source.Play();
    }

    protected override void OnDestroyed()
    {
        LevelController.Instance?.OnPlayerBikeSet -= WatchPlayer;
        Watch(null);
    }

    private void WatchPlayer() => Watch(LevelController.Instance?.PlayerBike);

    private void Cheer(int flips)
    {
        if (flips <= 0 || !_tricks.IsAlive()) return;
        Vector3 bike = _tricks.Transform.Position;
        bool isSeen = false;
        foreach (SceneObject stand in Stands)
        {
            if (stand.IsDestroyed || Vector3.Distance(stand.Transform.Position, bike) > Sight) continue;
            isSeen = true;
            _people.Clear();
            stand.CollectInChildren(_people);
            foreach (CrowdCharacter one in _people)
                one.Cheer(Vector3.Distance(one.Transform.Position, bike) / SpeedOfJoy + RandomSource.Shared.Between(0f, Slowness));
        }

        if (isSeen && Joy is not null) _source?.PlayOneShot(Joy);
    }
}
