// The title page has a class of the same name.
global using AnimationManager = Zeza_Common.AnimationManager;

// The running stage and the singletons of scripts are static: one test at a time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]
