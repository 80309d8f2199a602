namespace Korvalo.Server;

/// <summary>The settings that there are. A name with a slip in it would otherwise do nothing, and a server without its database starts an empty one.</summary>
internal static class SettingNames
{
    private static readonly string[] All =
    [
        "Folder", "Content", "Postgres", "Urls", "Proxies", "Mail:Server", "Mail:Sender", "Mail:Name", "Mail:Password",
        "Limits:CallsPerSecond", "Limits:LoginsPerMinute", "Limits:DrivesPerMinute", "Limits:MegabytesPerDay", "Limits:LettersPerHour", "Limits:ListenersPerNetwork",
        "Players:AllLevelsStatsOn", "Players:ForceMultiplayerVersion", "Players:ForceEventVersion", "Players:EventClaimDataOn",
    ];

    /// <summary>Those that the program is built on have more than could be listed.</summary>
    private static readonly string[] Groups = ["Logging:", "Kestrel:"];

    /// <param name="arguments">Each like "--Name=value".</param>
    /// <exception cref="FormatException">One of them is no setting.</exception>
    public static void Check(IEnumerable<string> arguments)
    {
        foreach (string argument in arguments)
        {
            string name = argument.Split('=')[0];
            if (!argument.StartsWith("--", StringComparison.Ordinal) || !argument.Contains('=') || !IsKnown(name[2..]))
            {
                throw new FormatException($"'{argument}' is no setting. They are written like --Name=value, and there are {string.Join(", ", All)}.");
            }
        }
    }

    private static bool IsKnown(string name) =>
        All.Contains(name, StringComparer.OrdinalIgnoreCase) || Groups.Any(group => name.StartsWith(group, StringComparison.OrdinalIgnoreCase));
}
