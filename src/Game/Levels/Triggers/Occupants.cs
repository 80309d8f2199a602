using Korvalo.Engine.Physics;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>
/// Knows who is inside a sensor and takes all colliders of a layer for one thing: a bike enters with its first wheel and has left with
/// its last part.
/// </summary>
internal sealed class Occupants
{
    private readonly List<Collider> _inside = [];

    /// <summary>Whether it is the first of its layer.</summary>
    public bool Enter(Collider collider)
    {
        bool isFirst = !HasOthersOf(collider.Object.Layer);
        if (!_inside.Contains(collider)) _inside.Add(collider);
        return isFirst;
    }

    /// <summary>Whether it was inside, and the last of its layer.</summary>
    public bool Leave(Collider collider) => _inside.Remove(collider) && !HasOthersOf(collider.Object.Layer);

    public void Clear() => _inside.Clear();

    private bool HasOthersOf(int layer)
    {
        // Who was destroyed or switched off never leaves.
        _inside.RemoveAll(static collider => !collider.IsRunning);
        foreach (Collider collider in _inside)
        {
            if (collider.Object.Layer == layer) return true;
        }

        return false;
    }
}
