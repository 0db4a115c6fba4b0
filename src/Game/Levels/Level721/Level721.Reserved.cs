namespace Quor_Common.Quor_Level_721;

public sealed partial class OnCutScene
{
    public void EndSceneOff()
    {
        SaveFlag("EndSceneOff");
        OffSceneObjects();
        EndScene.Hide();
    }

    public void OffStartScene()
    {
        SaveFlag("StartOff");
        OffSceneObjects();
        Later(PauseSeconds, Late);
    }

    public void Late() => SceneStart.Hide();
}
