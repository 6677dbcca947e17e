using System.Security.Cryptography;
using TekaFirebaseWrapper;

namespace TekaNetwork;

/// <summary>Keeps this installation's device id and user id, and a watchdog that brings the session up while it is down.</summary>
sealed class NetworkManager
{
    public const string DeviceKey = "TEKA_GUID", UserKey = "UserID";

    /// <summary>Present while the tutorials' progress has to be worked out anew from the player's record.</summary>
    public const string TutorialNeedUpdateKey = "TutorialNeedUpdate";

    enum NetworkState { NotConnected, Connecting, Connected }

    static readonly Wait watchdogTimer = Wait.Real(1);
    static NetworkManager? instance;

    NetworkState state;
    Routine? watchdog;
    AesCrypt? encryptor;
    string guid = "", uid = "";

    static NetworkManager() => ProgramScope.OnReset(static () => instance = null);

    NetworkManager() => CreateEncryptor();

    public static NetworkManager Instance => instance ??= new();

    /// <summary>Protects what is kept in the preferences. Its password is the device id.</summary>
    public static AesCrypt Encryptor => Instance.encryptor!;

    /// <summary>The watchdog ends at its next waking once this is cleared.</summary>
    public bool UseConnectionWatchdog { get; set; }

    /// <summary>Bring-ups that have failed in a row since the watchdog was last stopped.</summary>
    public int FailedTries { get; private set; }

    public static string NewDeviceId() => Guid.NewGuid().ToString("N");

    /// <summary>A preference that was stored by <see cref="WriteProtected"/>; empty if there is none, or none that this device can read.</summary>
    public static string ReadProtected(string key)
    {
        try
        {
            return Preferences.Has(key) ? Encryptor.DecryptFromBase64String(Preferences.GetText(key)) : "";
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            Log.Warning($"the preference {key} can't be read");
            return "";
        }
    }

    /// <summary>Saved at once: who loses her user id loses her account.</summary>
    public static void WriteProtected(string key, string value)
    {
        Preferences.Set(key, Encryptor.EncryptToBase64String(value));
        Preferences.Save();
    }

    /// <param name="needNew">The stored device id has changed, as after a take-over.</param>
    public void CreateEncryptor(bool needNew = false)
    {
        if (encryptor != null && !needNew)
            return;
        guid = Preferences.GetText(DeviceKey);
        // One that is cut would be refused by the server at every start.
        if (!Guid.TryParseExact(guid, "N", out _))
        {
            Preferences.Set(DeviceKey, guid = NewDeviceId());
            Preferences.Save();
        }
        encryptor = new AesCrypt { CryptKey = guid };
    }

    public void ReadUID() => uid = ReadProtected(UserKey);

    public void StartNetworkMonitor()
    {
        if (UseConnectionWatchdog && watchdog is { HasEnded: false })
            return;
        UseConnectionWatchdog = true;
        watchdog?.Stop();
        watchdog = Routines.Start(Watchdog());
    }

    public void StopNetworkMonitor() => (UseConnectionWatchdog, FailedTries) = (false, 0);

    public void Disconnect()
    {
        if (TekaFirebase.Instance.IsValidConnection)
            TekaFirebase.Instance.Dispose();
        if (state != NetworkState.Connecting)
            state = NetworkState.NotConnected;
    }

    IEnumerator<Wait> Watchdog()
    {
        while (UseConnectionWatchdog)
        {
            Connect();
            yield return watchdogTimer;
        }
    }

    void Connect()
    {
        if (state == NetworkState.Connecting)
            return;
        if (TekaFirebase.Instance.IsValidConnection)
        {
            state = NetworkState.Connected;
            return;
        }

        // The preferences say who we are, not the memory: they are wiped when the account has moved to another device.
        CreateEncryptor(needNew: Preferences.GetText(DeviceKey) != guid);
        ReadUID();
        state = NetworkState.Connecting;
        TekaFirebase.Instance.InitAsync(uid, guid, OnConnected, _ => OnConnected(null));
    }

    void OnConnected(string? userId)
    {
        state = string.IsNullOrEmpty(userId) ? NetworkState.NotConnected : NetworkState.Connected;
        FailedTries = state == NetworkState.Connected ? 0 : FailedTries + 1;
        if (string.IsNullOrEmpty(userId))
            return;
        if (TekaFirebase.Instance.WasRestored)
            Preferences.Set(TutorialNeedUpdateKey, 1);
        WriteProtected(UserKey, uid = userId);
    }
}
