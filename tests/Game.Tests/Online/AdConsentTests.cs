using Korvalo.Game.Data.Saving;
using Korvalo.Game.Online.Adverts;

namespace Korvalo.Game.Tests.Online;

public sealed class AdConsentTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly TestAdverts _adverts = new();
    private readonly TestBoards _boards = new();
    private readonly Device _device = new();
    private readonly Form _form = new();

    public AdConsentTests()
    {
        AdManager.Client = _adverts;
        GadsmeHandler.Client = _boards;
        PlayAgeSignals.Service = _device;
        AdConsentHandler.Form = _form;
    }

    public void Dispose()
    {
        SignificantChangeRegistry.CHANGES = [];
        _game.Dispose();
    }

    [Theory]
    [InlineData(null, null, "", "adult personal")]
    [InlineData(AgeSignalsVerificationStatus.Supervised, null, "", "minor")]
    [InlineData(AgeSignalsVerificationStatus.Verified, 12, "", "child minor")]
    [InlineData(AgeSignalsVerificationStatus.Verified, 17, "", "minor")]
    [InlineData(AgeSignalsVerificationStatus.Verified, null, "1011", "adult personal")]
    [InlineData(AgeSignalsVerificationStatus.Verified, null, "1101", "adult")]
    [InlineData(null, null, "101", "adult")]
    public void AdvertsArePersonalOnlyForAdultsWhoAgree(AgeSignalsVerificationStatus? status, int? ageUpper, string consents, string expected)
    {
        if (consents.Length > 0) _game.World.Preferences.Set("IABTCF_gdprApplies", 1);
        _game.World.Preferences.Set("IABTCF_PurposeConsents", consents);
        var treatment = AdAgeTreatment.From(new AgeSignalsResult(status, null, ageUpper, null, null));
        string[] found = [treatment.IsUnder13 ? "child" : "", treatment.IsMinor ? "minor" : "adult", treatment.PersonalizedAdsAllowed ? "personal" : ""];
        Assert.Equal(expected, string.Join(' ', found).Trim());
    }

    [Fact]
    public void APlayerWhoAgreesLateHasPersonalAdvertsFromThenOn()
    {
        AdConsentHandler.AskConsentIfShould();
        AdConsentHandler.AskConsentIfShould();
        Assert.Equal(1, _device.Requests);
        _game.RunSeconds(14f);
        Assert.False(AdManager.IsInitialized);
        _game.RunSeconds(1.2f);
        Assert.Equal((true, false), (AdManager.IsInitialized, _boards.MayPersonalise));

        // What comes after the deadline changes nothing any more.
        _device.Answer!(new AgeSignalsResult(AgeSignalsVerificationStatus.Verified, 18, null, null, null));
        Assert.Equal(0, _form.Updates);

        // A form may be looked at for as long as one likes.
        AdConsentHandler.AskConsentIfShould();
        _device.Answer!(new AgeSignalsResult(AgeSignalsVerificationStatus.Verified, 18, null, null, null));
        _game.RunSeconds(40f);
        Assert.False(_boards.MayPersonalise);
        _form.CanRequestAds = true;
        _form.Answer!(null);
        _game.RunFrames(2);
        Assert.True(_boards.MayPersonalise);
    }

    [Fact]
    public void ChangesWaitForTheParentsOfSupervisedPlayers()
    {
        _game.Add(new LocalDataManager());
        _game.RunFrames(3);
        var day = new DateTime(2026, 5, 1, 0, 0, 0, DateTimeKind.Utc);
        SignificantChangeRegistry.CHANGES = [new SignificantChange("chat", day, "Players can write to each other.")];
        List<SignificantChangeStatus> found = [SignificantChanges.GetStatus("chat")];
        foreach (DateTime? approved in new DateTime?[] { null, day.AddDays(-1), day })
        {
            SignificantChanges.UpdateFrom(new AgeSignalsResult(AgeSignalsVerificationStatus.SupervisedApprovalPending, null, null, null, approved));
            found.Add(SignificantChanges.GetStatus("chat"));
        }

        SignificantChanges.UpdateFrom((AgeSignalsResult?)null);
        found.Add(SignificantChanges.GetStatus("chat"));
        Assert.Equal([SignificantChangeStatus.Unknown, SignificantChangeStatus.WaitingForParent, SignificantChangeStatus.WaitingForParent, SignificantChangeStatus.Approved, SignificantChangeStatus.Approved], found);

        // A parent's answer to a question that is not remembered is known by what it was about.
        SignificantChanges.UpdateFrom(new AppleAgeRangeResult(AppleAgeRangeStatus.Sharing, SignificantChangeApprovalRequired: true));
        Assert.Equal(SignificantChangeStatus.NeedsParentApproval, SignificantChanges.GetAppleStatus(SignificantChangeRegistry.CHANGES[0]));
        AppleSignificantChange.Respond("lost", "Players can write to each other.", approved: false);
        Assert.Equal(SignificantChangeStatus.Denied, SignificantChanges.GetAppleStatus(SignificantChangeRegistry.CHANGES[0]));
    }

    private sealed class Device : IAgeSignalsService
    {
        public int Requests { get; private set; }

        public Action<AgeSignalsResult>? Answer { get; private set; }

        public void Check(Action<AgeSignalsResult> onSuccess, Action<int, string> onFailure) => (Requests, Answer) = (Requests + 1, onSuccess);
    }

    private sealed class Form : IAdConsentForm
    {
        public bool CanRequestAds { get; set; }

        public int Updates { get; private set; }

        public Action<string?>? Answer { get; private set; }

        public void Update(bool isUnderAgeOfConsent, Action<string?> onDone)
        {
            Updates++;
            onDone(null);
        }

        public void ShowIfRequired(Action<string?> onDone) => Answer = onDone;
    }
}
