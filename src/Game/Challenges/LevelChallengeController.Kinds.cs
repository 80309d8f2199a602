using Korvalo.Game.Data.Challenges;

namespace Korvalo.Game.Challenges;

/// <content>Rules without a level that asks for them.</content>
public static partial class LevelChallengeController
{
    /// <summary>What developers have picked, in place of a level's own. No run with these counts.</summary>
    private static readonly List<LevelChallengeType> CheatedChallenges = [];

    private static Dictionary<LevelChallengeType, Type>? _kinds;

    /// <summary>A rule of a kind, with its usual numbers.</summary>
    /// <exception cref="NotImplementedException">There is no such kind.</exception>
    public static LevelChallenge GetChallenge(LevelChallengeType type)
    {
        _kinds ??= typeof(LevelChallenge).Assembly.GetTypes()
            .Where(static kind => kind.IsSubclassOf(typeof(LevelChallenge)) && !kind.IsAbstract)
            .ToDictionary(static kind => ((LevelChallenge)Activator.CreateInstance(kind)!).Type);
        if (!_kinds.TryGetValue(type, out Type? kind)) throw new NotImplementedException($"No challenge is of the kind {type}.");
        var challenge = (LevelChallenge)Activator.CreateInstance(kind)!;
        challenge.OnValidate();
        return challenge;
    }

    public static bool HasActiveCheatedChallenges() => CheatedChallenges.Count > 0;

    public static void CHEAT_AddChallenge(LevelChallengeType type)
    {
        if (!CHEAT_IsPresent(type)) CheatedChallenges.Add(type);
    }

    public static void CHEAT_RemoveChallenge(LevelChallengeType type) => CheatedChallenges.Remove(type);

    public static bool CHEAT_IsPresent(LevelChallengeType type) => CheatedChallenges.Contains(type);
}
