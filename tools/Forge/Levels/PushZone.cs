using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Zones;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels;

/// <summary>Where something pushes bikes on or back: wind, belts, ice.</summary>
internal static class PushZone
{
    /// <summary>Parts of a bike that are pushed, each by itself: its wheels and its frame.</summary>
    private const float PartsOfBike = 3f;

    /// <summary>Metres of the longest piece on a bend, which is straight itself.</summary>
    private const float LongestOnBend = 8f;

    /// <param name="from">Its lower edge where it begins: X along z, Y up.</param>
    /// <param name="push">Metres per second squared: X ahead, Y up.</param>
    public static void Add(LevelDraft draft, string name, Vector2 from, float length, float height, Vector2 push)
    {
        bool isBent = draft.Turns.Any(turn => turn.From < from.X + length && turn.From + turn.Length > from.X);
        int pieces = isBent ? (int)MathF.Ceiling(length / LongestOnBend) : 1;
        for (int i = 0; i < pieces; i++)
        {
            draft.Add(new SceneObject(name)
            {
                Components =
                {
                    new BoxCollider { IsTrigger = true, Size = new Vector3(6f, height, length / pieces) },
                    new AddForceZone
                    {
                        AffectedLayers = LayerMask.Of(Layers.Bike), ForceToBeAdded = push.Length() / PartsOfBike,
                        ForceDirection = Vector3.Normalize(new Vector3(0f, push.Y, push.X)),
                    },
                },
                Transform = { LocalPosition = new Vector3(0f, from.Y + height / 2f, from.X + (i + 0.5f) * length / pieces) },
            });
        }
    }
}
