namespace Server;

/// <summary>
/// A machine's clock may once have been far ahead. Since it is right again, what a record expects of days that never came is due from now on:
/// she would wait for years otherwise.
/// </summary>
static class LostTime
{
    [CatchUp(Order = -2000)]
    static void Forget(Call call)
    {
        call.Player.LastLoginDay = Math.Min(call.Player.LastLoginDay, call.Today);
        call.Info.bp_recovertime = Math.Min(call.Info.bp_recovertime!.Value, call.Now + call.Info.bp_max!.Value * Stamina.MinutesPerPoint * Days.Minute);
        foreach (User.ActiveCampus search in call.Info.active_campus_list!.Values)
            search.start_time = Math.Min(search.start_time, call.Now);
        foreach (User.MissionList missions in call.Info.mission_list!.Values.Where(missions => missions.expiration > call.Now + Days.Week))
            missions.expiration = call.Now;
    }
}
