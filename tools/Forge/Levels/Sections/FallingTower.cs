using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Cameras;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A tower that leans over a pit, gives in as somebody comes, and so becomes his bridge. Who comes fast still sees it fall.</summary>
public sealed class FallingTower : Section
{
    /// <summary>Metres of the model.</summary>
    private const float Height = 24f;

    /// <summary>Its height, and so the length of the bridge, in metres.</summary>
    [Range(6, 40)]
    public float Length = 24f;

    /// <summary>Degrees that it leans before it falls.</summary>
    [Range(0, 40)]
    public float Lean = 12f;

    [Range(2, 30)]
    public float Depth = 6f;

    public bool Water = true;

    /// <summary>What falls: as it lies then, 24 m long, with its upper side at its origin and its foot before it.</summary>
    public string Model = "models/leaning_tower.glb";

    public override void Build(LevelDraft draft)
    {
        const float play = 0.03f, thickness = 0.3f, width = 2.2f, usualSpeed = 15f, view = 48f;
        float size = Length / Height, fall = 0.9f + 0.4f * size, notice = usualSpeed * fall;
        Vector2 edge = draft.Pen.Straight(2f).End;
        draft.Dig(Length + play, 0f, Depth, Water);
        draft.Pen.Straight(6f);
        draft.Reserve(edge.X - 3f, edge.X);

        // It falls about its foot.
        SceneObject tower = draft.Assets.Load<Template>(Model).CreatePart();
        tower.Transform.LocalPosition = new Vector3(0f, 0f, Length / 2f);
        tower.Transform.LocalScale = new Vector3(size);
        var box = new BoxCollider { Centre = new Vector3(0f, -thickness / 2f, Length / 2f), Size = new Vector3(width, thickness, Length) };
        SceneObject foot = draft.Add(new SceneObject("Tower") { Components = { box }, Children = { tower } });
        var place = new Vector3(0f, edge.Y + play, edge.X + play);
        foot.Transform.SetLocalPose(place, Rotations.FromEuler(new Vector3(Lean - 90f, 0f, 0f)));

        var works = new Clockwork(draft, "Fall of the tower", 2f * fall) { Notice = notice, IsLooping = false, There = Easing.EaseInQuad };
        works.Add(foot, place, Quaternion.Identity);
        works.AddBlow(new Vector3(0f, edge.Y, edge.X + Length - 0.2f), new Vector3(width, 0.3f, 0.3f), "sounds/props/thump.ogg", 0.7f);
        works.Build(edge, edge.X + Length, "sounds/props/rumble.ogg");

        // One looks up at it from afar.
        Clockwork.AddSensor(draft, "View of the tower", edge, edge.X + Length / 2f, view).Components.Add(new CameraOffsetZone
        {
            FollowOffsetX = 4f + 10f * size, FollowOffsetZ = 2f + 3f * size, AimOffsetY = 3.5f * size, AimOffsetZ = 2f + 3f * size, EnterTime = 0.8f,
            ShouldOverrideOffsetChangeSpeed = true, OverridedOffsetChangeSpeed = 9f,
        });
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 50f);
}
