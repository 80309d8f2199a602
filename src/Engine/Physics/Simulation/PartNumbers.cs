using System.Runtime.CompilerServices;
using Jitter2.Collision.Shapes;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>
/// Numbers the parts of colliders. The simulation works off touches in the order of these numbers, and stacks of crates feel that order: so a
/// scene that begins anew has to hand out the same ones, though some of its colliders have stayed and keep theirs.
/// </summary>
internal sealed class PartNumbers
{
    private readonly HashSet<uint> _taken = [];
    private readonly ConditionalWeakTable<Scene, object> _starts = [];
    private uint _last;

    /// <summary>Goes on as if nothing of the scene had got a number yet.</summary>
    public void BeginAnew(Scene scene)
    {
        if (_starts.TryGetValue(scene, out object? start)) _last = (uint)start;
    }

    /// <summary>Numbers all parts of one collider.</summary>
    /// <param name="number">The collider's number from before, which it keeps; 0 for its first one.</param>
    /// <returns>The number that it now has.</returns>
    public uint Take(Scene scene, RigidBodyShape[] parts, uint number)
    {
        if (!_starts.TryGetValue(scene, out _)) _starts.Add(scene, _last);
        if (number == 0 || !_taken.Add(number))
        {
            do number = ++_last;
            while (!_taken.Add(number));
        }

        // The library counts on for ever, over all worlds, and offers no way to choose a number.
        for (int i = 0; i < parts.Length; i++) Unsafe.AsRef(in parts[i].ShapeId) = ((ulong)number << 32) + (uint)i;
        return number;
    }

    public void Release(uint number) => _taken.Remove(number);
}
