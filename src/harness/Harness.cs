using TekaGachaTest;
using TekaNetwork;

namespace TekaFirebaseTest;

/// <summary><c>./play --harness</c> opens the panel, <c>./play --gacha-test</c> the gacha test screen.</summary>
public static class Harness
{
    /// <summary>Inside the player's folder. What is tried here really spends, renames and takes over, so it has preferences and a server of its own.</summary>
    const string Folder = "harness";
    const string Panel = "--harness", Gacha = "--gacha-test", Sample = "--sample", Scene = "Harness";

    /// <summary>Before anything is read or a server is opened: moves into the harness's folder if the arguments ask for any of it, and says so.</summary>
    public static bool TryMoveIn(string[] arguments)
    {
        if (!arguments.Any(word => word is Panel or Gacha or Sample))
            return false;
        PlayerFolder.MoveInto(Folder);
#if DEBUG
        Teka.InGame_SampleLoader.SignIn = DebugLogin;
#endif
        return true;
    }

    /// <summary>Answers whether the arguments ask for one of the two screens.</summary>
    public static bool TryBegin(string[] arguments)
    {
        if (arguments.Contains(Panel))
            Scenes.Define(Scene, static () => Pieces.Root(nameof(FirebaseTest)).Add<FirebaseTest>());
        else if (arguments.Contains(Gacha))
            Scenes.Define(Scene, static () => Pieces.Root(nameof(GachaTest)).Add<GachaTest>());
        else
            return false;
        Scenes.Load(Scene);
        return true;
    }

    /// <summary>Brings the session up as somebody new, for a sample run. After a failure nobody is called.</summary>
    internal static void DebugLogin(Action onCompleted) => TekaFirebase.Instance.InitAsync(null, NetworkManager.NewDeviceId(), uid =>
    {
        if (uid != null)
            onCompleted();
        else
            Log.Error("the sample run could not sign in");
    }, static error => Log.Error(error, "signing in for the sample run"));
}
