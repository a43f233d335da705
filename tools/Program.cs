Console.WriteLine("Zeza tools");
