namespace Teka;

/// <summary>The cover over a run while something is fetched.</summary>
class LoadingScreen : EntityView
{
    public void SetAlpha(float alpha) { }
}

/// <summary>The curtain that falls when the heroine is defeated.</summary>
class GameOverView : EntityView;
