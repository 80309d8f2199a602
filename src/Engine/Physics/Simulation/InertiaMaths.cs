using Jitter2.LinearMath;

namespace Korvalo.Engine.Physics.Simulation;

/// <summary>Locks turns about a body's own axes, at any heading and in the solver too, by making it infinitely hard to turn so.</summary>
internal static class InertiaMaths
{
    public static JSymmetricMatrix InvertFreeAxes(JSymmetricMatrix inertia, MotionLocks locks)
    {
        bool isFreeX = (locks & MotionLocks.TurnX) == 0;
        bool isFreeY = (locks & MotionLocks.TurnY) == 0;
        bool isFreeZ = (locks & MotionLocks.TurnZ) == 0;

        // A locked axis stands for itself alone, so that it leaves the others as they are.
        if (!isFreeX) (inertia.M11, inertia.M12, inertia.M13) = (1f, 0f, 0f);
        if (!isFreeY) (inertia.M22, inertia.M12, inertia.M23) = (1f, 0f, 0f);
        if (!isFreeZ) (inertia.M33, inertia.M13, inertia.M23) = (1f, 0f, 0f);

        if (!JSymmetricMatrix.Inverse(inertia, out JSymmetricMatrix inverse)) inverse = JSymmetricMatrix.Identity;
        if (!isFreeX) inverse.M11 = 0f;
        if (!isFreeY) inverse.M22 = 0f;
        if (!isFreeZ) inverse.M33 = 0f;
        return inverse;
    }
}
