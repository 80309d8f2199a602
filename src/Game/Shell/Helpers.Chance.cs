using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell;

/// <summary>Small rules that belong to no single place of the game.</summary>
public static partial class Helpers
{
    private const string LettersAndDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    public static bool RandomBool => RandomFloat01 < 0.5f;

    /// <summary>-1 or 1.</summary>
    public static float RandomSign => RandomBool ? -1f : 1f;

    /// <summary>From 0 to 1, both included.</summary>
    public static float RandomFloat01 => RandomSource.Shared.Fraction();

    /// <summary>A direction of length 1.</summary>
    public static Vector3 RandomUnitVector => RandomSource.Shared.Direction();

    /// <summary>A level direction of length 1.</summary>
    public static Vector3 RandomUnitVectorY0
    {
        get
        {
            float x = Random(1f);
            return new Vector3(x, 0f, Random(1f)).ToDirection();
        }
    }

    /// <summary>Any number that is at most so far from 0.</summary>
    public static float Random(float randomPlusMinusThis) => RandomSource.Shared.Between(-randomPlusMinusThis, randomPlusMinusThis);

    /// <summary>A turn to the side and up or down by at most so many degrees each.</summary>
    public static Quaternion GetRandomSpread(float maxAngle)
    {
        float x = Random(maxAngle);
        return Rotations.FromEuler(new Vector3(x, Random(maxAngle), 0f));
    }

    /// <summary>Letters and digits; none for a length of 0 or less.</summary>
    public static string GetRandomString(int length)
    {
        var characters = new char[Math.Max(0, length)];
        for (int i = 0; i < characters.Length; i++) characters[i] = LettersAndDigits[RandomSource.Shared.Whole(0, LettersAndDigits.Length)];
        return new string(characters);
    }
}
