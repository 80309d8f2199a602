namespace Korvalo.Game.Online.Adverts;

/// <summary>A device tells nothing of its user's age.</summary>
public sealed record AgeSignalsError(AgeSignalsErrorCode Code, string? Message)
{
    /// <param name="code">As the device says it. Codes that the game doesn't know are errors inside the device.</param>
    public AgeSignalsError(int code, string? message)
        : this(Enum.IsDefined((AgeSignalsErrorCode)code) ? (AgeSignalsErrorCode)code : AgeSignalsErrorCode.InternalError, message)
    {
    }

    public bool IsRetryable => Code is >= AgeSignalsErrorCode.ClientTransientError and <= AgeSignalsErrorCode.ApiNotAvailable;

    public override string ToString() => $"AgeSignalsError(Code={Code}, IsRetryable={IsRetryable}, Message={Message})";
}
