using Korvalo.Engine.Diagnostics;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Timing;

namespace Korvalo.Game.Online.Adverts;

/// <summary>
/// Settles how this player may be advertised to before there are any adverts: by his age, as far as the device knows it, and by what he
/// agrees to. Adverts begin in any case, if need be without knowing anything.
/// </summary>
public static class AdConsentHandler
{
    /// <summary>So long there may be no answer. A form that the player sees has all the time of the world.</summary>
    public const float CONSENT_TIMEOUT_SECONDS = 15f;

    private static bool isConsentInProgress;
    private static bool isShowingForm;
    private static bool adsStartedWithoutConsent;

    /// <summary>The number of the attempt that runs. Answers to earlier ones come too late.</summary>
    private static int consentAttemptId;

    private static AdAgeTreatment? attemptTreatment;

    static AdConsentHandler() => GameWorld.Entered += Forget;

    /// <summary>Who asks the player.</summary>
    public static IAdConsentForm Form { get; set; } = new NoAdConsentForm();

    /// <summary>An attempt has come to its end, and adverts were told to begin.</summary>
    public static bool HaveTriedInitializeAds { get; private set; }

    /// <summary>Some devices ask before the game does; none that this one runs on.</summary>
    public static bool IsWaitingOnIosPrompt => false;

    /// <summary>Asks if that is not being done already.</summary>
    public static void AskConsentIfShould()
    {
        if (isConsentInProgress) return;
        attemptTreatment = null;
        isConsentInProgress = true;
        int attemptId = ++consentAttemptId;
        CoroutineRunner.WaitSeconds(() => OnConsentTimedOut(attemptId), CONSENT_TIMEOUT_SECONDS);
        RequestAgeTreatment(attemptId);
    }

    public static void InitAds(AdAgeTreatment treatment)
    {
        HaveTriedInitializeAds = true;
        AdManager.Init(treatment);
        GadsmeHandler.Init(treatment);
    }

    private static void RequestAgeTreatment(int attemptId) => PlayAgeSignals.RequestAgeSignals(
        result =>
        {
            SignificantChanges.UpdateFrom(result);
            OnAgeTreatmentResolved(attemptId, AdAgeTreatment.From(result));
        },
        error =>
        {
            Log.Information($"Age signals unavailable ({error}); using fallback ad treatment.");
            SignificantChanges.UpdateFrom((AgeSignalsResult?)null);
            OnAgeTreatmentResolved(attemptId, AdAgeTreatment.Fallback());
        });

    private static void OnAgeTreatmentResolved(int attemptId, AdAgeTreatment treatment)
    {
        if (attemptId != consentAttemptId) return;
        attemptTreatment = treatment;
        if (Form.CanRequestAds) FinishWithConsent(treatment);
        else Form.Update(treatment.IsMinor, OnGameThread(error => OnConsentInfoUpdated(attemptId, error, treatment)));
    }

    private static void OnConsentInfoUpdated(int attemptId, string? consentError, AdAgeTreatment treatment)
    {
        if (attemptId != consentAttemptId) return;
        if (consentError is not null)
        {
            Log.Error($"AdConsentHandler: consent info update failed: {consentError}");
            FinishWithoutConsent(treatment);
            return;
        }

        isShowingForm = true;
        Form.ShowIfRequired(OnGameThread(error => OnConsentFormDone(attemptId, error, treatment)));
    }

    private static void OnConsentFormDone(int attemptId, string? formError, AdAgeTreatment treatment)
    {
        if (attemptId != consentAttemptId) return;
        if (formError is not null) Log.Error($"AdConsentHandler: consent form failed: {formError}");
        if (formError is null && Form.CanRequestAds) FinishWithConsent(treatment);
        else FinishWithoutConsent(treatment);
    }

    private static void OnConsentTimedOut(int attemptId)
    {
        if (attemptId != consentAttemptId || isShowingForm) return;
        Log.Warning($"AdConsentHandler: consent flow timed out after {CONSENT_TIMEOUT_SECONDS}s");
        FinishWithoutConsent(attemptTreatment ?? AdAgeTreatment.Fallback());
    }

    private static void FinishWithConsent(AdAgeTreatment treatment)
    {
        EndAttempt();
        AdAgeTreatment current = treatment.WithCurrentConsent();
        InitAds(current);
        if (!adsStartedWithoutConsent) return;
        adsStartedWithoutConsent = false;
        GadsmeHandler.UpdateConsent(current);
    }

    private static void FinishWithoutConsent(AdAgeTreatment treatment)
    {
        EndAttempt();
        adsStartedWithoutConsent = true;
        InitAds(treatment.WithoutPersonalizedAds());
    }

    private static void EndAttempt()
    {
        isConsentInProgress = false;
        isShowingForm = false;
        consentAttemptId++;
    }

    /// <summary>Forms answer on threads of their own.</summary>
    private static Action<string?> OnGameThread(Action<string?> answer)
    {
        Engine.World world = GameWorld.Current;
        return error => world.Post(() => answer(error));
    }

    private static void Forget()
    {
        EndAttempt();
        (attemptTreatment, adsStartedWithoutConsent, HaveTriedInitializeAds, Form) = (null, false, false, new NoAdConsentForm());
    }
}
