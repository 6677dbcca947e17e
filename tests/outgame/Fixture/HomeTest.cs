using Outgame.Tests;

namespace Tests;

/// <summary>A new program with its server, and a new player who is logged in.</summary>
public abstract class HomeTest : StageTest
{
    protected HomeTest() => Visitor.ComeHome();

    private protected TestServer Server => Visitor.Server;

    private protected static T Table<T>() where T : class, NetworkDataStorage.IDataAccess => NetworkDataStorage.Table<T>();
}
