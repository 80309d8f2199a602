using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Data.Garage;

/// <summary>Makes a bike stand still to be looked at. It drops onto its wheels, rocks on its springs, and costs nothing once it stands.</summary>
public sealed class MenuBikeParts : Component
{
    /// <summary>Metres that a bike drops from when it is put there.</summary>
    private const float FirstDrop = 0.22f;

    private const float SettleSeconds = 2f;

    /// <summary>Metres from the middle to each axle.</summary>
    private const float Axle = 0.675f;

    private const float RearSoftness = 1.25f;

    private SceneObject _looks = null!;
    private Vector3 _frontAtRest;
    private Vector3 _rearAtRest;
    private StandSpring _front;
    private StandSpring _rear;
    private float _age;
    private bool _isHeld;

    public Transform? FrontWheel { get; private set; }

    public Transform? RearWheel { get; private set; }

    /// <summary>It still moves.</summary>
    public bool IsSettling => !_isHeld && _age < SettleSeconds;

    /// <summary>
    /// Leaves nothing of a bike but its looks and what moves them, with the wheels on the ground at its origin. It must not have woken yet.
    /// </summary>
    public void MakeIntoGarageBike(Bike bike)
    {
        if (Object.FindBelow("looks") is not { } looks) throw new InvalidDataException($"The bike {bike} has no looks.");
        _looks = looks;
        looks.Parent = Object;
        looks.Transform.LocalPosition = Vector3.Zero;
        Object.FindChild("body")?.DestroyNow();
        foreach (Component part in looks.GetAllInChildren<Component>(includeInactive: true))
        {
            if (part is not (MeshDrawable or IMovesOnShow)) part.DestroyNow();
        }

        (FrontWheel, RearWheel) = (looks.FindBelow("wheel_front")?.Transform, looks.FindBelow("wheel_rear")?.Transform);
        (_frontAtRest, _rearAtRest) = (FrontWheel?.LocalPosition ?? default, RearWheel?.LocalPosition ?? default);
        DropGarageBike(FirstDrop);
    }

    /// <summary>Something lifts it: its wheels hang, and it doesn't rock.</summary>
    public void HoldGarageBike()
    {
        _isHeld = true;
        _front.Drop(0f);
        _rear.Drop(0f);
        Pose(StandSpring.Droop);
    }

    /// <summary>Lets it fall onto its wheels.</summary>
    /// <param name="height">In metres.</param>
    public void DropGarageBike(float height = 0f)
    {
        (_isHeld, _age) = (false, 0f);
        _front.Drop(height);
        _rear.Drop(height);
        Pose();
    }

    protected override void OnFrame()
    {
        if (!IsSettling) return;
        float seconds = World.Clock.UnscaledFrameTime;
        _age += seconds;
        _front.Step(seconds, 1f);
        _rear.Step(seconds, RearSoftness);
        if (_age >= SettleSeconds) HoldStill();
        Pose();
    }

    private void HoldStill()
    {
        _front.Drop(0f);
        _rear.Drop(0f);
    }

    /// <param name="hang">Metres that both wheels hang down by.</param>
    private void Pose(float hang = 0f)
    {
        float height = (_front.Height + _rear.Height) * 0.5f;
        float pitch = MathF.Atan2(_rear.Height - _front.Height, 2f * Axle);
        _looks.Transform.SetLocalPose(new Vector3(0f, height, 0f), Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch));
        Stand(FrontWheel, _frontAtRest, _front.WheelHeight - hang);
        Stand(RearWheel, _rearAtRest, _rear.WheelHeight - hang);
    }

    /// <summary>Wheels keep to the ground, whatever the bike above them does.</summary>
    private void Stand(Transform? wheel, Vector3 atRest, float height) =>
        wheel?.LocalPosition = Vector3.Transform(atRest + new Vector3(0f, height, 0f) - _looks.Transform.LocalPosition, Quaternion.Conjugate(_looks.Transform.LocalRotation));
}
