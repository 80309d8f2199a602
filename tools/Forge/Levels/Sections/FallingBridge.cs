using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Boards over a pit, or other things in a row, that fall soon after a bike has come onto them.</summary>
public sealed class FallingBridge : Section
{
    [Range(2, 40)]
    public int Boards = 6;

    /// <summary>Metres of each board.</summary>
    [Range(1, 8)]
    public float Length = 2f;

    /// <summary>Seconds from the touch to the fall.</summary>
    [Range(0, 3)]
    public float Delay = 0.35f;

    [Range(2, 30)]
    public float Depth = 8f;

    public bool Water;

    /// <summary>Metres that each lies higher than the one before it, or lower.</summary>
    [Range(-2, 0.3)]
    public float Rise;

    /// <summary>Something else than boards, one after the other. They keep their size: let <see cref="Length"/> be theirs.</summary>
    public List<string> Models = [];

    public override void Build(LevelDraft draft)
    {
        Vector2 edge = draft.Pen.Straight(1f).End;
        draft.Dig(Boards * Length, (Boards + 1) * Rise, Depth, Water);
        draft.Pen.Straight(1f);
        for (int i = 0; i < Boards; i++) AddBoard(draft, Models.Count > 0 ? Models[i % Models.Count] : "", new Vector3(0f, edge.Y + (i + 1) * Rise, edge.X + (i + 0.5f) * Length));
    }

    private void AddBoard(LevelDraft draft, string model, Vector3 place)
    {
        const float width = 2.6f, thickness = 0.25f;
        SceneObject board = draft.AddDeck("Board", place, Length - 0.06f, width, model);
        if (model.Length > 0)
        {
            SceneObject thing = board.Children[0];
            thing.Transform.LocalPosition = new Vector3(0f, -LevelDraft.GetTop(thing), 0f);
        }

        LevelDraft.Loosen(board, new RigidBody { Mass = 120f, IsKinematic = true });
        board.Components.Add(new BoxCollider
        {
            IsTrigger = true, Centre = new Vector3(0f, 0.6f, 0f), Size = new Vector3(width, 1f, Length + thickness),
        });
        board.Components.Add(new Triggerable { useDelay = Delay > 0f, delay = Delay });
        board.Components.Add(new Trigger_Rigidbody { changeKinematics = Trigger_Rigidbody.TriggerAction.Release });
    }
}
