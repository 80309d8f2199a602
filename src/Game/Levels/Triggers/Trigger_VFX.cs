/*
 * Shows pooled effects around its object after the delay, and hides them again at any checkpoint,
 * whether or not that resets triggers. ShowAll notes each effect with its place, and OnCheckpoint
 * uses that note to tell its own effects from those the pool has since lent elsewhere.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Pools;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Shows effects, such as an explosion with debris.</summary>
public sealed class Trigger_VFX : Component, ITrigger
{
    public List<VFXEntry> vfxEntries = [];

    public float scale = 1f;

    public DelayHandler delayHandler = new();

    private readonly List<(SceneObject Effect, Vector3 Place)> _vfxInstances = [];

    public void Triggered(Collider? other, Triggerable.ActivationType type) => delayHandler.Invoke(ShowAll);

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
        // Comes first, so that a delayed ShowAll can't bring up effects after the checkpoint has
        // hidden the others.
        delayHandler.Reset();
        foreach ((SceneObject effect, Vector3 place) in _vfxInstances)
        {
            // What stands elsewhere by now is shown for somebody else.
            if (effect.IsAlive() && effect.Transform.Position == place) effect.IsActiveItself = false;
        }

        _vfxInstances.Clear();
    }

    protected override void OnDestroyed() => delayHandler.Dispose();

    private void ShowAll()
    {
        foreach (VFXEntry entry in vfxEntries)
        {
            // The offset turns with the object, but scale goes only to the effect and doesn't
            // stretch it.
            Vector3 place = Transform.Position + Transform.ToWorldDirection(entry.positionOffset);
            SceneObject? effect = ObjectPoolWrapper.ShowVFX(entry.vfxType, place, scale);
            // The place is read back from the effect, because OnCheckpoint compares it for exact
            // equality.
            if (effect is not null) _vfxInstances.Add((effect, effect.Transform.Position));
        }
    }

    public sealed class VFXEntry
    {
        public VFXType vfxType;

        /// <summary>Metres along the action's own axes.</summary>
        public Vector3 positionOffset;
    }
}
