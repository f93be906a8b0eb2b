namespace Game;

/// <summary>Hears how far a coding has come: the total and the part done, in bytes or files.</summary>
public delegate void ProgressDelegate(long fileSize, long processSize);
