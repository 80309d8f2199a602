namespace Korvalo.Backend;

/// <summary>What one player, one network or all together may do, so that nobody can use up what belongs to all.</summary>
internal sealed class Allowances(ServiceLimits limits, TimeProvider clock)
{
    private static readonly TimeSpan Hour = TimeSpan.FromHours(1), Day = TimeSpan.FromDays(1), CodeLasts = TimeSpan.FromMinutes(15);

    /// <summary>Letters that a player may ask for.</summary>
    public Allowance Letters { get; } = new(5, Hour, clock);

    public Allowance LettersFromNetwork { get; } = new(20, Hour, clock);

    /// <summary>Letters that one mail address gets, whoever asks.</summary>
    public Allowance LettersToAddress { get; } = new(30, Hour, clock);

    /// <summary>More of them, for who asks from where the owner has played.</summary>
    public Allowance LettersHome { get; } = new(10, Hour, clock);

    public Allowance AllLetters { get; } = new(limits.LettersPerHour, Hour, clock);

    /// <summary>Mail addresses that one network asks about: whoever could ask for many would learn who plays here.</summary>
    public Allowance AddressesFromNetwork { get; } = new(60, Hour, clock);

    /// <summary>Codes that somebody may try for a mail address.</summary>
    public Allowance Tries { get; } = new(10, CodeLasts, clock);

    /// <summary>The same for all together who haven't asked for a code there.</summary>
    public Allowance TriesOfStrangers { get; } = new(100, CodeLasts, clock);

    /// <summary>Drives for the pools: nobody rides faster than that.</summary>
    public Allowance Drives { get; } = new(limits.DrivesPerMinute, TimeSpan.FromMinutes(1), clock);

    /// <summary>Drives of any kind. It takes much work to check one, and accounts cost nothing.</summary>
    public Allowance DrivesFromNetwork { get; } = new(20L * limits.DrivesPerMinute, TimeSpan.FromMinutes(1), clock);

    /// <summary>Codes for rewards that are tried: short ones could be guessed.</summary>
    public Allowance RewardsFromNetwork { get; } = new(200, Hour, clock);

    /// <summary>Friends whom a player adds.</summary>
    public Allowance FriendsToAdd { get; } = new(60, Hour, clock);

    /// <summary>Friends whom a player gets without asking.</summary>
    public Allowance NewFriends { get; } = new(20, Hour, clock);

    /// <summary>Moments that a player lets count.</summary>
    public Allowance Moments { get; } = new(1000, Day, clock);
}
