/*
 * Fills the settings of a thing from its Type, for SetUpPhysics to apply to the joint later.
 * SetValues first makes sure of a body and a joint, then writes the numbers of the type, and last
 * puts back the anchor and the custom axis, which a new RotationParameters would have lost.
 */
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels;

/// <content>For whoever makes levels: the usual kinds of things.</content>
public sealed partial class PhysicsObject
{
    private const string AnchorName = "AxisPositionTransform";

    /// <summary>Takes over the numbers of its type. The ride only goes by the numbers.</summary>
    public void SetValues()
    {
        Object.GetOrAdd<RigidBody>().Mass = 50f;
        Object.GetOrAdd<ConfigurableJoint>();
        // Read before the switch, since the hinge types replace RotationAxis and the anchor has to
        // outlive that.
        SceneObject? anchor = RotationAxis.OverrideAnchoredPosition ? RotationAxis.OverrideAnchoredPositionTransform : null;
        switch (Type)
        {
            case PhysicsObjectType.FreeAfterTouch:
                // With all four off, SetMotion and SetTurns leave every axis free.
                FreezePosition = LimitPosition = FreezeRotation = LimitRotation = false;
                break;
            case PhysicsObjectType.Floating:
                (FreezePosition, LimitPosition, FreezeRotation, LimitRotation) = (false, true, false, true);
                MovingAxis = new MovingAxisParameters { MoveAmount = 0.5f, UseSpring = true, SpringForce = 5000f };
                RotationAxis = new RotationParameters { MaxAngle = 5f, UseSpring = true, SpringForce = 300000f };
                // Floating things tip about their own origin unless a custom axis is used.
                anchor = null;
                break;
            case PhysicsObjectType.HingeWithSpring or PhysicsObjectType.HingeWithoutSpring:
                (FreezePosition, FreezeRotation, LimitRotation) = (true, false, true);
                bool springs = Type == PhysicsObjectType.HingeWithSpring;
                RotationAxis = new RotationParameters { UseMaxAngle = false, UseSpring = springs, SpringForce = springs ? 300000f : 1000f };
                break;
            default:
                D.LogError("ERHE!!", this);
                break;
        }

        if (UseCustomAxis)
        {
            // An anchor already set or found by name is used again, so repeated calls don't pile
            // up children.
            anchor = AxisPositionTransform ??= Object.FindChild(AnchorName) ?? AddAnchor();
            // Has to follow the switch, where new parameters would set the axis back to X.
            RotationAxis.Axis = CustomAxis;
        }

        if (anchor is null) return;
        RotationAxis.OverrideAnchoredPosition = true;
        RotationAxis.OverrideAnchoredPositionTransform = anchor;
    }

    private SceneObject AddAnchor()
    {
        var anchor = new SceneObject(AnchorName);
        Object.Children.Add(anchor);
        return anchor;
    }
}
