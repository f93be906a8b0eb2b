using Engine;

namespace Game;

// What only scripts and templates call, ours or those of data sets.
public sealed partial class SoundController
{
    public void SetEffectVolume(float volume)
    {
        effectVolume = volume;
        foreach (var sound in sounds.Values)
            SetVolume(sound, volume);
    }

    public void SetBackgroundMusicVolume(float volume)
    {
        musicVolume = volume;
        if (musicGO.Exists())
            SetVolume(musicGO, volume);
    }
}
