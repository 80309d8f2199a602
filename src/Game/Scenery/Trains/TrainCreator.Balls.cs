using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Trains;

/// <content>For tools that make levels.</content>
public sealed partial class TrainCreator
{
    /// <summary>Metres above a ball from which the ground is looked for, and as far below it.</summary>
    private const float GroundReach = 200f;

    public bool KeepsChildren => true;

    /// <summary>Lets the balls follow the pieces. Where there are none yet, they come to lie on the ground.</summary>
    public void Bake()
    {
        bool isNew = Balls.Children.Count == 0;
        UpdateBalls();
        if (isNew) RaycastGround();
        Create();
    }

    /// <summary>Spreads as many balls as are wanted along the track. They keep their heights.</summary>
    public void UpdateBalls()
    {
        var values = new SafeNumbers(this);
        LaidPiece[] pieces = Path.Lay(Transform, values);
        CreateBalls((int)(pieces.Sum(static piece => piece.Length) * Path.KeepBallFrequency(values)));
        for (int i = 0; i < Balls.Children.Count && pieces.Length > 0; i++)
        {
            float share = i / (Balls.Children.Count - 1f);
            LaidPiece piece = pieces.FirstOrDefault(piece => share <= piece.End01) ?? pieces[^1];
            Transform ball = Balls.Children[i].Transform;
            ball.Position = piece.GetPoint((share - piece.Start01) / (piece.End01 - piece.Start01)) with { Y = ball.Position.Y };
        }
    }

    /// <summary>Lays the balls on the ground below or above them.</summary>
    public void RaycastGround()
    {
        SceneObject[] others = [.. RaycastGroundIgnoreObjects.OfType<SceneObject>().Append(TrainParent).Where(static thing => thing.IsActiveItself)];
        foreach (SceneObject other in others) other.IsActiveItself = false;
        foreach (SceneObject ball in Balls.Children)
        {
            // A ball may have a shape of its own.
            ball.IsActiveItself = false;
            Vector3 above = ball.Transform.Position + Vector3.UnitY * GroundReach;
            if (World.Physics.RayCast(above, -Vector3.UnitY, 2f * GroundReach, out RayHit hit))
                ball.Transform.Position = hit.Point + hit.Normal * RaycastGroundOffset;
            ball.IsActiveItself = true;
        }

        foreach (SceneObject other in others) other.IsActiveItself = true;
    }

    private void CreateBalls(int wanted)
    {
        wanted = Math.Max(wanted, 2);
        while (Balls.Children.Count > wanted) Balls.Children[^1].DestroyNow();
        while (Balls.Children.Count < wanted)
        {
            var ball = new SceneObject("Ball");
            Balls.Children.Add(ball);
            ball.Transform.Position = Transform.Position;
        }
    }
}
