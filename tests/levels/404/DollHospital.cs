using Zeza_Common.Zeza_Level_404;

namespace Zeza.Tests;

/// <summary>The ninth level with its real scene, after its opening.</summary>
public abstract class DollHospital : RealLevel
{
    protected DollHospital() : base(404, settling: 1)
    {
        Open();
        Tell("taskshowfun");
        Do("wait 6");
    }

    protected HintManager_404 Hints => Find<HintManager_404>();
}
