// Each argument names a family of measurements; every figure is printed as `name: value`.
return 0;
