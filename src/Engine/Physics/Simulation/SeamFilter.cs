/*
 * Filters contacts after the narrow phase has found them and before they are solved. MendSeams
 * looks for contacts between one static triangle or box and something else, finds the ground's
 * face and, if the normal is only slightly tilted from it, rebuilds points, normal and depth from
 * that face. Other contacts go to the library's mesh edge filter. Whatever remains is judged by
 * Mobility, which must come last because it works on the mended normal.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>
/// Makes ground of many pieces feel like one. Round shapes that cross from triangle to triangle or from box to box
/// meet the next piece's edge with a slightly tilted normal and are thrown up; here such contacts get the face's normal.
/// </summary>
internal sealed class SeamFilter : INarrowPhaseFilter
{
    /// <summary>
    /// Cosine of about 0.08 degrees: closer than that, the normal already is the face's and the
    /// contact needs no mending.
    /// </summary>
    private const float SameDirection = 0.999999f;

    /// <summary>
    /// About 0.94. A normal tilted by 20 degrees or more is taken for a real edge or side and keeps
    /// its direction.
    /// </summary>
    private static readonly float SmallestCosine = MathF.Cos(20f * Rotations.ToRadians);

    private readonly TriangleEdgeCollisionFilter _meshEdges = new();

    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB,
        ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration) =>
        MendSeams(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration)
        && Mobility.CanSeparate(shapeA, shapeB, pointA, pointB, ref normal);

    /// <returns>Whether the contact counts.</returns>
    private bool MendSeams(RigidBodyShape shapeA, RigidBodyShape shapeB,
        ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        bool isGroundA = IsGround(shapeA);
        // Exactly one of the two must be ground, or there would be no telling whose face counts.
        if (isGroundA != IsGround(shapeB))
        {
            RigidBodyShape ground = isGroundA ? shapeA : shapeB;
            RigidBodyShape mover = isGroundA ? shapeB : shapeA;
            // The normal runs from A to B, so it is turned where needed to point out of the
            // ground. Results are turned back below.
            JVector outward = isGroundA ? normal : -normal;

            if (TryFindFace(ground, outward, out JVector face, out JVector pointOnFace))
            {
                float cosine = JVector.Dot(face, outward);
                if (cosine > SmallestCosine && cosine < SameDirection)
                {
                    JVector lowest = FurthestPoint(mover, -face);
                    float depth = JVector.Dot(pointOnFace - lowest, face);
                    // For a floor at height 0 and a lowest point at -0.02 the depth is 0.02, and
                    // the point on the ground ends at height 0. If the lowest point is at 0.01,
                    // the mover has not reached the face's plane and the contact is dropped.
                    if (depth <= 0f) return false;

                    JVector onGround = lowest + depth * face;
                    pointA = isGroundA ? onGround : lowest;
                    pointB = isGroundA ? lowest : onGround;
                    normal = isGroundA ? face : -face;
                    penetration = depth;
                    return true;
                }
            }
        }

        return _meshEdges.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration);
    }

    private static bool IsGround(RigidBodyShape shape) =>
        shape.RigidBody.Data.MotionType == MotionType.Static && shape is TriangleFace or PlacedShape { OriginalShape: BoxShape };

    private static bool TryFindFace(RigidBodyShape ground, in JVector outward, out JVector face, out JVector pointOnFace)
    {
        ref RigidBodyData body = ref ground.RigidBody.Data;
        if (ground is TriangleFace triangle)
        {
            ref readonly TriangleMesh.Triangle corners = ref triangle.Mesh.Indices[triangle.Index];
            // The triangle's own normal, whichever side was hit. From behind, the cosine is
            // negative and nothing is mended.
            face = JVector.Transform(corners.Normal, body.Orientation);
            pointOnFace = JVector.Transform(triangle.Mesh.Vertices[corners.IndexA], body.Orientation) + body.Position;
            return true;
        }

        // Fixed boxes stand in the middle of their body.
        if (ground is PlacedShape { OriginalShape: BoxShape box })
        {
            JVector local = JVector.ConjugatedTransform(outward, body.Orientation);
            JVector side = LargestPart(local);
            face = JVector.Transform(side, body.Orientation);
            // Half the box's size along that side: a box 1 high has its top 0.5 above the middle.
            pointOnFace = body.Position + face * (MathF.Abs(JVector.Dot(side, box.Size)) * 0.5f);
            return true;
        }

        face = default;
        pointOnFace = default;
        return false;
    }

    private static JVector LargestPart(in JVector direction)
    {
        float x = MathF.Abs(direction.X), y = MathF.Abs(direction.Y), z = MathF.Abs(direction.Z);
        // Ties go to Y, then X: (0.7, 0.7, 0) gives (0, 1, 0). A zero direction gives a zero side,
        // whose cosine of 0 leaves the contact unmended.
        if (y >= x && y >= z) return new JVector(0f, MathF.Sign(direction.Y), 0f);
        return x >= z ? new JVector(MathF.Sign(direction.X), 0f, 0f) : new JVector(0f, 0f, MathF.Sign(direction.Z));
    }

    private static JVector FurthestPoint(RigidBodyShape shape, in JVector direction)
    {
        ref RigidBodyData body = ref shape.RigidBody.Data;
        // The support map works in the body's own space, so the direction is turned into it and
        // the point found is turned and moved back.
        shape.SupportMap(JVector.ConjugatedTransform(direction, body.Orientation), out JVector local);
        return JVector.Transform(local, body.Orientation) + body.Position;
    }
}
