Console.WriteLine("Zeza");
