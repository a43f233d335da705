namespace Zeza_Common.Zeza_Level_402;

/// <summary>The five rings on the fuel pipe, which change places with their neighbours.</summary>
public sealed class FuelRings : TwoClickSwap;
