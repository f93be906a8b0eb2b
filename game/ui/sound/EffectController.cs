using System.Collections;
using Engine;

namespace Game;

/// <summary>Loads and plays the sound effect of its object, and tells of its beginning and end.</summary>
public sealed class EffectController : Component
{
    /// <summary>Seconds before the end of a wave.</summary>
    private const float Overlap = 0.35f;

    private string effectName = "";
    private float volume;
    private Callback? m_onLoadOver;
    private Callback? m_onfinish;
    private AudioClip[] _ways = [], _ofMany = [];
    private int _askedMeanwhile;

    public bool isPlaying => GetComponent<SoundSource>() is { IsPlaying: true };

    /// <summary>Seconds; 0 until the sound has been loaded.</summary>
    public float Length => GetComponent<SoundSource>()?.Clip?.Length ?? 0;

    public void SetInfo(string musicName, bool is3D, float volume)
    {
        effectName = musicName;
        this.volume = volume;
    }

    public void OnLoadOver()
    {
        if (GetComponent<SoundSource>() is not { } source)
            return;
        source.Volume = volume;
        source.Play();
    }

    /// <summary>
    /// From the beginning, once the sound is loaded. A built-in one sounds in another way each time, and like many if it was asked
    /// for again and again while it played.
    /// </summary>
    public void Play()
    {
        if (GetComponent<SoundSource>() is not { Clip: { } last } source)
            return;
        source.Clip = Another(_askedMeanwhile > 1 && _ofMany.Length > 0 ? _ofMany : _ways, last);
        _askedMeanwhile = 0;
        source.Play();
    }

    /// <summary>It was asked for while it plays. Many are never silent: their next wave comes in while the last one ends.</summary>
    public void AskAgain()
    {
        if (++_askedMeanwhile > 1 && _ofMany.Length > 0 && GetComponent<SoundSource>() is { Clip: { } clip } source
            && source.Position > clip.Length - Overlap)
            Play();
    }

    /// <summary>Not drawn from the game's dice: sounds change no game.</summary>
    private static AudioClip Another(AudioClip[] clips, AudioClip last)
    {
        AudioClip[] others = [.. clips.Where(clip => clip != last)];
        return others.Length == 0 ? last : others[Random.Shared.Next(others.Length)];
    }

    /// <summary>Only sounds of a data set tell of themselves: just before they begin, and when they are over.</summary>
    public void OnFinish(Callback? onLoadOver, Callback? onfinish)
    {
        m_onLoadOver = onLoadOver;
        m_onfinish = onfinish;
    }

    protected override void OnStart() => StartTask(Load());

    private IEnumerator Load()
    {
        if (effectName.Length == 0 || GetComponent<SoundSource>() is not { } source)
            yield break;
        if (SoundFiles.Effect(effectName) is { } own)
        {
            source.Clip = own;
            m_onLoadOver?.Invoke();
            OnLoadOver();
            if (m_onfinish is null)
                yield break;
            yield return Wait.Seconds(own.Length);
            m_onfinish();
        }
        else if (SoundFiles.BuiltIn(effectName) is { } builtIn)
        {
            source.Clip = builtIn;
            _ways = [builtIn, .. SoundFiles.OtherWays(effectName)];
            _ofMany = [.. SoundFiles.OfMany(effectName)];
            OnLoadOver();
        }
        else
        {
            // The next call makes a new one and looks again.
            Object.Destroy();
        }
    }
}
