namespace Teka.ActionSystem;

abstract class StartEncounter : BaseEncounterAction, ILateAction;

/// <summary>Makes a new encounter from its model at each resolution.</summary>
class StartEncounter<T, U>(U? model) : StartEncounter where T : GameSection where U : EncounterModel
{
    protected override IEnumerator<Wait> DoResolve()
    {
        yield return Wait.For(BaseEntity.Instantiate<T>(model)?.ResolveStart());
    }
}

/// <summary>Ends the given encounter, or the current one of its kind.</summary>
class EndEncounter<T>(T? encounter = null) : BaseEncounterAction, ILateAction where T : GameSection
{
    protected override IEnumerator<Wait> DoResolve()
    {
        yield return Wait.For((encounter ?? GameSection<T>.GetCurrent())?.ResolveEnd());
    }
}

class ContinueStory(string happeningID) : BaseEncounterAction, ILookupAction
{
    string happeningID = happeningID;

    public void SetTargetID(string id) => happeningID = id;

    protected override IEnumerator<Wait> DoResolve()
    {
        yield return Wait.For(Happening.GetCurrent()?.NextEpisode(DatabaseManager.Find<HappeningModel>(happeningID)));
    }
}
