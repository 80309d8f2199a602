/*
 * Hands a request to whatever Service is set and lets one answer through. The callbacks are
 * wrapped in an Answer, which passes on the first call and drops later ones, so a service that
 * answers twice, or throws before answering, still leads to a single callback. A missing callback
 * is only logged, and a missing service becomes an InternalError. Entering the game world puts
 * NoAgeSignalsService back, so another service has to be set after that.
 */
using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Online.Adverts;

/// <summary>Asks the device for its user's age.</summary>
public static class PlayAgeSignals
{
    static PlayAgeSignals() => GameWorld.Entered += static () => Service = new NoAgeSignalsService();

    /// <summary>The device; nothing if it has no such service although it should.</summary>
    public static IAgeSignalsService? Service { get; set; } = new NoAgeSignalsService();

    /// <summary>Calls one of the two, once.</summary>
    public static void RequestAgeSignals(Action<AgeSignalsResult>? onSuccess, Action<AgeSignalsError>? onFailure)
    {
        if (onSuccess is null)
        {
            Log.Error("PlayAgeSignals: onSuccess is null");
        }
        else if (onFailure is null)
        {
            Log.Error("PlayAgeSignals: onFailure is null");
        }
        else if (Service is null)
        {
            Log.Error("PlayAgeSignals: AgeSignalsManager is null");
            onFailure(new AgeSignalsError(AgeSignalsErrorCode.InternalError, "AgeSignalsManager is null"));
        }
        else
        {
            Check(Service, new Answer(onSuccess, onFailure));
        }
    }

    private static void Check(IAgeSignalsService service, Answer answer)
    {
        try
        {
            service.Check(answer.Succeed, answer.Fail);
        }
        catch (Exception exception) when (!answer.IsGiven)
        {
            // Reached only if nothing was answered yet. What a callback throws goes on to the
            // caller, since IsGiven is already true then.
            Log.Error($"PlayAgeSignals: checkAgeSignals threw: {exception}");
            answer.Fail((int)AgeSignalsErrorCode.InternalError, exception.Message);
        }
    }

    /// <summary>Takes the first answer of a device and no other.</summary>
    private sealed class Answer(Action<AgeSignalsResult> onSuccess, Action<AgeSignalsError> onFailure)
    {
        public bool IsGiven { get; private set; }

        public void Succeed(AgeSignalsResult result)
        {
            if (TryGive()) onSuccess(result);
        }

        public void Fail(int code, string message)
        {
            if (TryGive()) onFailure(new AgeSignalsError(code, message));
        }

        /// <summary>
        /// The assignment yields true, so the first call sets the flag and succeeds; later ones
        /// stop at !IsGiven.
        /// </summary>
        private bool TryGive() => !IsGiven && (IsGiven = true);
    }
}
