/*
 * Builds the planks of a bridge that trains can break, one object for each plank. BuildParts calls
 * AddLoosePlank for every plank laid and then stops, so these bridges get no joints, ropes or
 * giving. A plank is solid until something on the train layer sets off its Triggerable; then
 * Trigger_Rigidbody pushes and spins it, Debris changes its layer, and an effect may be activated.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Scenery.Building;
using Korvalo.Game.Scenery.Ramps;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>Planks that trains break away.</summary>
public sealed partial class HangingBridgeCreator
{
    /// <summary>Degrees by which the pushes differ.</summary>
    private const float PushSpread = 20f;

    private void AddLoosePlank(BridgePlank plank, CreatedMeshParameters look, RandomSource random)
    {
        var messi = new Messi();
        // Drawn around its own origin, facing along Z, because the object's pose below already
        // brings it to its place. With the plank's real Middle it would be moved twice.
        var own = new BridgePlank(Vector3.Zero, Vector3.UnitZ, Vector3.UnitX, plank.Width, plank.Thickness, plank.Length, 0f, plank.Row);
        own.AddTo(messi);
        SceneObject thing = Show(messi, "Plank", look.Material ?? GameData.Instance?.RampData?.GetPlankMaterial(RampData.PlankMaterial.OverrideMaterial),
            (plank.Middle, Rotations.Look(plank.Forward, plank.Up)))!;

        // It feels the train a little before it would stop it.
        var size = new Vector3(plank.Length, plank.Thickness, plank.Width);
        // The origin is on the upper side, so a plank 0.3 thick has its centre at -0.15.
        Vector3 centre = Vector3.UnitY * (plank.Thickness / -2f);
        thing.Components.Add(new BoxCollider { Centre = centre, Size = size });
        // Reaches 0.3 m further up, down, forwards and backwards than the solid box, but no
        // further across the bridge.
        thing.Components.Add(new BoxCollider { Centre = centre, Size = size + new Vector3(0f, 0.6f, 0.6f), IsTrigger = true });

        var push = new SceneObject("Direction") { IsGenerated = true };
        // Relative to the plank, as a child of it, so the push follows the slope of the bridge and
        // differs from plank to plank.
        push.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, random.Between(-PushSpread, PushSpread), random.Between(-PushSpread, PushSpread)));
        thing.Children.Add(push);
        var loosening = new Trigger_Rigidbody
        {
            addForce = true,
            forceParameter =
            {
                ForceMagnitude = 50f, ForceDirectionType = AddForceParameters.ForceDirection.CustomTransformForward, CustomForceTransform = push.Transform,
            },
            addTorque = true,
            torqueParameters = { TorqueMagnitude = 10f, useRandomTorqueDirection = true },
        };
        // Subscribed before the component is added, so that the body gets its mass and drag
        // whenever it is created.
        loosening.RigidbodyCreated += static body => (body.Mass, body.LinearDrag, body.AngularDrag) = (8f, 0.5f, 1.5f);
        thing.Components.Add(loosening);
        thing.Components.Add(new Debris());
        // The draw happens only if there is a template, so setting one also changes the pushes of
        // the planks that follow.
        if (look.OnDestroyParticleSystem is { } template && random.Fraction() <= look.OnDestroyParticleSystemFrequency01)
        {
            SceneObject effect = template.Instantiate(Root);
            effect.IsGenerated = true;
            // Placed in the world and not below the plank, so it stays at the gap when the plank
            // flies off.
            effect.Transform.Position = plank.Middle;
            thing.Components.Add(new Trigger_ActivateObjects { activateObjects = [effect] });
        }

        thing.Components.Add(new Triggerable { mask = LayerMask.Of(Layers.Trains) });
    }

    /// <summary>What has been broken away is in no rider's way, until it is back in its place.</summary>
    private sealed class Debris : Component, ITrigger
    {
        public void Triggered(Collider? other, Triggerable.ActivationType type) => Object.Layer = Layers.Harmless;

        public void OnCheckpoint(bool resetOnCheckpoint)
        {
            // Without a reset the plank stays broken away, and so must stay harmless.
            if (resetOnCheckpoint) Object.Layer = Layers.Default;
        }
    }
}
