using Engine;

namespace Game;

/// <summary>The menu of the running game: sound, music, saving, loading, and the way out.</summary>
public sealed class SettingPanel_New : Component
{
    private const string m_path = "Prefabs/UI_New/SettingPanel";

    private const int MusicOn = 3, MusicOff = 4, EffectOn = 5, EffectOff = 6;
    private const int ExitQuestion = 249;

    private SceneObject m_buttonBack = null!;
    private SceneObject m_buttonEffect = null!;
    private SceneObject m_buttonMusic = null!;
    private SceneObject m_buttonSave = null!;
    private SceneObject m_buttonLoad = null!;
    private SceneObject m_buttonExit = null!;

    public static void Show() => UIManager.Instance.ShowView(m_path);

    public static void DestroyView() => UIManager.Instance.DestroyView(m_path);

    public void OnButtonBack_Key() => DestroyView();

    public void OnButtonEffectKey()
    {
        SoundController.Instance.SetEffectMute(!SoundController.Instance.isEffectMute);
        ShowSwitches();
    }

    /// <summary>Music that is turned on again is heard from the next screen on.</summary>
    public void OnButtonMusicKey()
    {
        SoundController.Instance.SetMusicMute(!SoundController.Instance.isMusicMute);
        ShowSwitches();
    }

    public void OnButtonSave_Key() => Open(RecordPanel_New.ShowType.Save);

    public void OnButtonLoad_Key() => Open(RecordPanel_New.ShowType.Load);

    public void OnButtonExit_Key() => MessageBox.Show(Utility.GetLanguageText(ExitQuestion), () =>
    {
        OnButtonBack_Key();
        GamePublic.Instance.GameStatesManager?.ChangeState(Screens.StartMenuState);
    }, null);

    protected override void OnStart()
    {
        ShowSwitches();
        m_buttonBack.OnClick(OnButtonBack_Key);
        m_buttonEffect.OnClick(OnButtonEffectKey);
        m_buttonMusic.OnClick(OnButtonMusicKey);
        m_buttonSave.OnClick(OnButtonSave_Key);
        m_buttonLoad.OnClick(OnButtonLoad_Key);
        m_buttonExit.OnClick(OnButtonExit_Key);
        InputManager.Instance.PushOnEscapeEventCS(OnButtonBack_Key);
    }

    private static void Open(RecordPanel_New.ShowType type)
    {
        DestroyView();
        RecordPanel_New.Show(type);
    }

    private void ShowSwitches()
    {
        var sound = SoundController.Instance;
        Utility.GetLanguageText(sound.isEffectMute ? EffectOff : EffectOn, m_buttonEffect.GetComponent<Text>(), null);
        Utility.GetLanguageText(sound.isMusicMute ? MusicOff : MusicOn, m_buttonMusic.GetComponent<Text>(), null);
    }
}
