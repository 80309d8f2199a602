using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Forge.Rides;

/// <summary>Where everything in a level stands, whether it is switched on, and how much there is to run into.</summary>
public sealed class LevelSnapshot
{
    /// <summary>Metres that things may have begun to move.</summary>
    private const float Tolerance = 0.05f;

    private readonly List<(string Name, string Tag, bool IsActive, Vector3 Position)> _things = [];

    /// <summary>Those of things that were made as the level was built, too: what an earlier ride left behind can't be seen, but it lies in the way.</summary>
    private readonly int _colliders;

    public LevelSnapshot(RiddenLevel level)
    {
        Add(level.Run.MetaData!.Object, level.Run);
        _colliders = level.World.Scenes.GetAll<Collider>().Count;
    }

    /// <summary>The first thing that differs, or null.</summary>
    public string? FindDifference(LevelSnapshot other)
    {
        for (int i = 0; i < Math.Min(_things.Count, other._things.Count); i++)
        {
            (string name, string tag, bool isActive, Vector3 position) = _things[i];
            var theirs = other._things[i];
            if ((name, tag, isActive) != (theirs.Name, theirs.Tag, theirs.IsActive) || Vector3.Distance(position, theirs.Position) > Tolerance)
                return $"{name} at {position.Z:F1} m";
        }

        if (_things.Count != other._things.Count) return $"{Math.Abs(_things.Count - other._things.Count)} things more or less";
        return _colliders == other._colliders ? null : $"{Math.Abs(_colliders - other._colliders)} colliders more or less";
    }

    private void Add(SceneObject thing, LevelController run)
    {
        if (thing.IsGenerated || thing == run.PlayerBike?.Holder) return;
        _things.Add((thing.Name, thing.Tag, thing.IsActive, thing.Transform.Position));
        foreach (SceneObject child in thing.Children) Add(child, run);
    }
}
