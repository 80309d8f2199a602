namespace Korvalo.Game.Online.Adverts;

/// <summary>Why a device tells nothing of its user's age. Asking again may help with those from -1 to -8.</summary>
public enum AgeSignalsErrorCode
{
    InternalError = -100,
    SdkVersionOutdated = -10,
    AppNotOwned = -9,
    ClientTransientError = -8,
    PlayServicesVersionOutdated = -7,
    PlayStoreVersionOutdated = -6,
    CannotBindToService = -5,
    PlayServicesNotFound = -4,
    NetworkError = -3,
    PlayStoreNotFound = -2,
    ApiNotAvailable = -1,
    NoError = 0,
}
