namespace Quor_Common.Quor_Level_721;

public sealed partial class OnCutScene
{
    public void EndSceneOff()
    {
        Remember("EndSceneOff");
        OffSceneObjects();
        EndScene.Hide();
    }

    public void OffStartScene()
    {
        Remember("StartOff");
        OffSceneObjects();
        Later(PauseSeconds, Late);
    }

    public void Late() => SceneStart.Hide();
}
